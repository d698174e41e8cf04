namespace Realm.Game.Modules.Wars.Kings;

/// <summary>What a row or a column of the card pays when its three tasks are done.</summary>
public sealed class KingWarAwardItem
{
    const uint LastRow = 3;
    const int CountSize = 20;
    const string Dull = "bingo_xian_1", Lit = "bingo_xian_2";

    [Child("ui_effect")] SceneObject effect;
    [Child("go_flag")]   SceneObject ok;
    [Child("go_xian")]   UISprite xian;

    public SceneObject go { get; private set; } = null!;
    public ItemContainer ic { get; private set; } = null!;
    /// <summary>The number of the line: 1 to 3 are the rows, 4 to 6 the columns.</summary>
    public uint pos { get; private set; }

    public bool CanGet
    {
        get;
        set
        {
            field = value;
            effect.Active = value;
            xian.spriteName = value ? Lit : Dull;
        }
    }

    public bool IsGet
    {
        get;
        set
        {
            field = value;
            ok.Active = value;
        }
    }

    public void init(SceneObject cell, PKvt reward)
    {
        (go, pos) = (cell, reward.key);
        Binder.Bind(this, cell, nameof(KingWarAwardItem));
        ic = cell.GetOrAdd<ItemContainer>();
        ic.setTipsActive(false);
        ic.Show(reward.val, reward.type);
        // The cells are enlarged as a whole, and the count would outgrow them.
        ic.labelNumber?.fontSize = CountSize;
        ic.onClick = OnClick;
        UpdateTramsfrom();
    }

    public void UpdateTramsfrom() =>
        go.LocalPosition = pos > LastRow ? new(pos * 120f - 480, 0, 0) : new(0, (pos - 1f) * -85, 0);

    public void UpdateAwardItemInfo(List<uint> finished)
    {
        bool isClaimed = KingWarMode.Instance.accomplish.Contains((byte)pos);
        CanGet = !isClaimed && KingWarMode.IsComplete(pos, finished);
        IsGet = isClaimed;
        ic.IsGray = !CanGet && !IsGet;
    }

    /// <summary>What cannot be claimed explains itself.</summary>
    void OnClick(SceneObject cell)
    {
        if (CanGet) KingWarControl.Instance.Send_155_14(0, (ushort)pos);
        else ic.ShowGoodsTipsNow();
    }
}
