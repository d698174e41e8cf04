/*
 * Draws one gate from its SysBossFight row and answers its two buttons. Show fills everything when
 * the row gets its data; afterwards the page calls UdpateDownTime on each beat, so that only the
 * countdown is redrawn.
 */
namespace Realm.Game.Modules.Bosses.Gates.Apart;

/// <summary>A gate: its picture glows while its keeper stands there, and is locked otherwise.</summary>
public sealed class Item : UIEntry<SysBossFight>
{
    const string Glow = "10047";

    [Child("btn")]                   Button btn;
    [Child("btn/background")]        UITextureLoader texture;
    [Child("btn/suo")]               SceneObject suo;
    [Child("btn/tip")]               UILabel tip;
    [Child("btn/effectContainer")]   EffectSlot effect;
    [Child("lab_1")]                 UILabel text;
    [Child("item/items/grid_items")] UIGrid grid;
    [Child("item/challenge")]        Button btn_rewards;

    static ZazeDoorBossMode Mode => ZazeDoorBossMode.Instance;
    /// <summary>
    /// Seconds until the player may come back, worked out anew on each read: a downTime of 1000 at
    /// 970 gives 30, and zero or less means there is no wait.
    /// </summary>
    static int Wait => Mode.downTime - ServerTime.Instance.Timestamp;

    protected override void Init() => (btn.onClick, btn_rewards.onClick) = (OnClick, OnBtnRewardClick);

    protected override void Show()
    {
        bool alive = Mode.IsAlive(data.map);
        (suo.Active, tip.Owner.Active, texture.Owner.Get<UITexture>()!.grey) = (!alive, alive, !alive);
        SetEffectVisible(alive);
        texture.Load($"UI/Boss/texture/men{index + 1}");
        text.text = $"{data.name}  {Word("ZazeDoorBossView_Level", data.enter)}";
        DropCell.Fill(grid, data.show_reward.FirstOrDefault());
        UdpateDownTime();
    }

    public void SetEffectVisible(bool visible) => effect.Show(Glow, visible);

    public void UdpateDownTime() => tip.text = Wait <= 0 ? Word("ZazeDoorBossView_600") : Wait + Word("ZazeDoorBossView_500");

    void OnClick(SceneObject go)
    {
        // The order decides the message: a player still waiting hears of that even when the gates
        // are shut, and the scene changes only after the confirmation.
        if (Wait > 0) MessageManager.Show(Word("ZazeDoorBossView_200"));
        else if (Mode.nextOpenTime != 0) MessageManager.Show(Word("ZazeDoorBossView_400"));
        else ConfirmMgr.Instance.ShowCommonAlert2(Word("ZazeDoorBossView_300"), ConfirmCommands.ZAZE_DOOR,
            () => MapMode.Instance.changeScene(data.map));
    }

    void OnBtnRewardClick(SceneObject go) => DropShowView.Instance.OpenView(data.show_reward2.FirstOrDefault());
}
