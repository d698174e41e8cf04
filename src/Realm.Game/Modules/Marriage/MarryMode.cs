namespace Realm.Game.Modules.Marriage;

[Unbuilt]
public class MarryMode : BaseMode<MarryMode>
{
    /// <summary>Balloons caught at this wedding.</summary>
    public byte bubbleNum;
    public MarryUpWeddingStateMsg_152_10? MarryWeddingStateMsg { get; set; }
}
