namespace Realm.Game.Ui.Parts;

/// <summary>The power of a hero, a pet or a piece, counting up when it changes.</summary>
public sealed class PowerLabel : CommonPart
{
    const float Gap = 8;

    /// <summary>It follows the player's own power by itself.</summary>
    public bool mine;

    [Child("icon")]    UISprite icon;
    [Child("caption")] UILabel caption;
    [Child("value")]   UILabel label;
    [Child("value")]   CountUp number;

    public void Show(ulong power) => number.Show(power);

    /// <summary>Without counting: it is the power of something else now.</summary>
    public void Set(ulong power) => number.Set(power);

    protected override void Activated()
    {
        number.onWritten = Arrange;
        if (mine) Set(MeVo.instance.fightPoint);
        Arrange();
    }

    protected override void Step()
    {
        if (mine) Show(MeVo.instance.fightPoint);
    }

    void Arrange() => LineUp(Alignment.Center, Gap, icon, caption, label);
}
