namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetControl : BaseControl<PetControl>
{
    public void requset1() { }
    /// <summary>Takes the pet out of its egg.</summary>
    public void requset16(uint key) => Send(Module_21.write_21_16(key));

    public void requset166_1(byte type) => Send(Module_166.write_166_1(type));
}
