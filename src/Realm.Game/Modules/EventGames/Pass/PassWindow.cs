namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>What both windows of the pass have in common. They share a layout, and each hides what belongs to the other.</summary>
public abstract class PassWindow<V> : BaseView<V> where V : class, new()
{
    public override string url => "UI/TaierPass/TaierPassView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => Function.BattlePass;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;

    const float PetSize = 1.7f;

    [Child("left/prize")]        SceneObject prize;
    [Child("left/prize/figure")] TurningModel figure;
    [Child("left/prize/text")]   UILabel prizeText;

    /// <summary>The parts of the layout that only the other window has.</summary>
    protected abstract string[] Foreign { get; }

    public override void Init()
    {
        foreach (string path in Foreign) FindChild(path)?.Destroy();
        FindInChild<UIGrid>("left/grid")?.Reposition();
    }

    public override void HandleAfterOpenView()
    {
        ShowPrize();
        UpdateHHHd();
    }

    /// <summary>Whoever waits at the top shows itself: the last level's reward, where that is a pet.</summary>
    void ShowPrize()
    {
        var top = BaseDataMgr.instance.GetDataListByType<SysGiftPassportLevel>().MaxBy(row => row.level);
        var item = top?.special is [[var goods, ..], ..] ? BaseDataMgr.instance.GetDataById<SysItemVo>(goods) : null;
        var pet = item?.type == (int)GoodsType.Fabao && uint.TryParse(item.other, out uint id) ? BaseDataMgr.instance.GetDataById<SysPetBase>(id) : null;
        prize.Active = pet != null;
        if (pet == null) return;
        prizeText.text = Word("TaierPassView.Prize", pet.name, top!.level);
        figure.Show(DisplayCreater.CreatePet(pet.model), PetSize);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(TaierPassMode.Instance, DataUpdated);
        Listen(TaierPassMode.Instance, DataUpdatedWithParam);
    }

    public override void DataUpdated(object sender, int code) => UpdateHHHd();
    public void DataUpdatedWithParam(object sender, int code, object? param) => UpdateHHHd();

    protected abstract void UpdateHHHd();
}
