namespace Realm.Game.Hud;

/// <summary>Congratulates on a level that ends the stay on a map, and after five seconds takes the player to the town.</summary>
public sealed class LvUpView : BaseView<LvUpView>
{
    const int Seconds = 5;

    public override string url => "UI/Main/LvUpView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool MustStay => true;

    [Child("view/countDown")]      UILabel countDown;
    [Child("view/lvlUp/LvUpdesc")] UILabel desc;

    double oldTime;
    int shown;

    public override void HandleAfterOpenView()
    {
        (oldTime, shown) = (Platform.Clocks.Game, 0);
        desc.text = $"{Word("LvUpView_100")}{MeVo.instance.Level}{Word("LvUpView_200")}";
        Update();
    }

    public override void Update()
    {
        int left = Seconds - (int)(Platform.Clocks.Game - oldTime);
        if (left > 0)
        {
            if (left != shown) countDown.text = $"djs_{shown = left}";
            return;
        }
        CloseView();
        MapMode.Instance.changeScene(MapTypeConst.FirstCityMap);
    }
}
