namespace Realm.Game.Modules.Settings;

// The lines of the map: copies of it, which the player knows by their places in the order of their ids.
public sealed partial class SystemSettingMode
{
    /// <summary>Why the lines are asked for.</summary>
    public const uint OwnLine = 1, ChooseLine = 2;

    public uint m_type;
    List<uint> _MyMap_instance = [];

    public uint My_instance { get; set; }

    public List<uint> MyMap_instance
    {
        get
        {
            _MyMap_instance.Sort();
            return _MyMap_instance;
        }
        set => _MyMap_instance = value;
    }

    public int getListNum(uint myInstance) => Math.Max(MyMap_instance.IndexOf(myInstance), 0) + 1;

    public void RequestMy_instance(uint type)
    {
        m_type = type;
        Send(Module_4.write_4_32());
    }

    public void RequestMyMap_instance(uint instance) => Send(Module_4.write_4_33(MeVo.instance.mapId, instance));
}
