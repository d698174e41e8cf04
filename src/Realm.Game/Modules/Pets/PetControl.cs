namespace Realm.Game.Modules.Pets;

public class PetControl : BaseControl<PetControl>
{
    public void requset1() { }

    public void requset166_1(byte type) => AppNet.gameNet.send(Module_166.write_166_1(type));
}
