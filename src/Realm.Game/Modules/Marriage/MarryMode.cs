namespace Realm.Game.Modules.Marriage;

public class MarryMode : BaseMode<MarryMode>
{
    /// <summary>Balloons caught at this wedding.</summary>
    public byte bubbleNum;
}
