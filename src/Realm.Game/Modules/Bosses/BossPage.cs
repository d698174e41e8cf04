namespace Realm.Game.Modules.Bosses;

/// <summary>A page of the window of bosses that lists them: the chosen one stands there as large as life, above what it may leave.</summary>
public abstract class BossPage<T> : BaseView<T> where T : class, new()
{
    const int Alive = 100000, Tilt = 345;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("right/modexpoint")]      SceneObject modexpoint;
    [Child("right/scrollview/grid")] UIGrid drops;

    protected BaseDisplay? m_Model;

    /// <param name="dropList">What is shown below it; 0 for nothing.</param>
    protected void ShowBoss(SysBossFight boss, uint dropList)
    {
        DropCell.Fill(drops, dropList);
        LoadMode(boss);
    }

    void LoadMode(SysBossFight boss)
    {
        DisposeMode();
        var vo = new MonsterVo { monsterId = boss.monster, Type = DisplayType.MONSTER, Name = "monster", CurHp = Alive };
        m_Model = DisplayCreater.CreateMonster(vo, call: loaded =>
        {
            // The player may have gone on meanwhile.
            if (loaded == m_Model && IsOpened && modexpoint.Alive()) loaded.AddToUINode(modexpoint, Vector3.Zero, boss.showsize, (int)boss.towards, XRotation: Tilt);
            else loaded.Dispose();
        });
    }

    protected void DisposeMode()
    {
        m_Model?.Dispose();
        m_Model = null;
    }

    public override void HandleBeforeCloseView()
    {
        DisposeMode();
        base.HandleBeforeCloseView();
    }
}

/// <summary>A boss in the list of a page: who may fight it, what it may leave for the player's job, and when it is back.</summary>
public abstract class BossEntry : UIEntry<SysBossFight>
{
    const string TooStrong = "[DB0606]", Fair = "[ffffff]";
    const int Jobs = 3;

    [Child("")]          public UIToggle toggle;
    [Child("lab_name")]    UILabel lab_name;
    [Child("lab_jieshu")]  UILabel lab_jieshu;
    [Child("bg")]          UISprite bg;
    [Child("item")]        ItemContainer item;

    protected abstract UISprite Icon { get; }
    protected abstract UILabel Time { get; }

    /// <summary>The server's second at which it is back; 0 while it is there.</summary>
    public uint downTime;

    /// <summary>Called when this boss is chosen.</summary>
    public Action<SysBossFight>? chosen;

    protected override void Init() => toggle.onChange = on =>
    {
        if (on) chosen?.Invoke(data);
    };

    protected void ShowBoss(string name, int level, string levelWord, string gradeWord)
    {
        lab_name.text = $"{(MeVo.instance.Level < level ? TooStrong : Fair)}{name}  {With(level, levelWord)}";
        lab_jieshu.text = With(data.rank_show.FirstOrDefault(), gradeWord);
        (Icon.atlas, Icon.spriteName) = (AtlasManager.Instance.GetAtlas("MonsterHeadAtlas"), $"{BaseDataMgr.instance.getSysMonsterVo(data.monster)?.icon}1");
        uint own = data.show_reward3.Length >= Jobs ? data.show_reward3.ElementAtOrDefault(MeVo.instance.job - 1) : 0;
        item.Owner.Active = own != 0;
        if (own != 0) item.Show(own);
    }

    /// <summary>The text says where the number stands in it; otherwise it follows the number.</summary>
    static string With(object number, string key) => Word(key) is var text && text.Contains("{0}") ? Word(key, number) : $"{number}{text}";

    /// <summary>A boss that is away is grey, and says for how long.</summary>
    protected void ShowRest(bool isAway, string left)
    {
        Time.text = isAway ? left : "";
        if (Icon.grey != isAway) Icon.grey = bg.grey = isAway;
    }
}

/// <summary>One of the goods that a boss may leave. What it leaves for certain is marked.</summary>
public sealed class DropCell : UIEntry<ulong[]>
{
    const ulong Certain = 9999;

    ItemContainer item = null!;

    public static void Fill(UIGrid grid, uint dropList) => Fill(grid, BaseDataMgr.instance.GetDropVo(dropList)?.drop_list ?? []);
    public static void Fill(UIGrid grid, IEnumerable<ulong[]> drops) => grid.Fill<DropCell, ulong[]>([.. drops.Where(static row => row.Length > 1)]);

    protected override void Init() => item = (node.Find("item") ?? node).GetOrAdd<ItemContainer>();

    protected override void Show()
    {
        item.Show((uint)data[0], data[1]);
        item.Owner.Find("bd")?.Active = data.Length > 2 && data[2] > Certain;
    }
}
