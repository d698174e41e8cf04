/*
 * Draws one place beside the elf as locked, filled or free. Each of the three Show methods goes
 * through Draw, which sets the piece, sprite, text, dot and padlock together, so nothing of the
 * former state stays behind. Only then is the click of the cell set, to fit the new state.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>A slot beside the elf: locked, with a piece, or free for the piece of one place.</summary>
public sealed class ElfSlot
{
    [Child("item")]  ItemContainer cell;
    [Child("place")] UISprite place;
    [Child("label")] UILabel label;
    [Child("lock")]  SceneObject padlock;
    [Child("hhhd")]  SceneObject hhhd;

    public ElfSlot(SceneObject node) => Binder.Bind(this, node, nameof(ElfSlot));

    public void ShowLocked(uint power)
    {
        Draw(null, "", false, Word("FightElfView_800", power), isLocked: true);
        cell.onClick = _ => MessageManager.Show(Word("FightElfView_600", power));
    }

    public void Show(PGoods piece)
    {
        Draw(piece, "", FightElfMode.Instance.CheckElfPosHhhd(piece.EquipRow?.pos ?? 0, piece), "", isLocked: false);
        cell.onClick = _ => ElfEquipTipsView.Instance.OpenView(piece, ElfEquipTipsView.ButtonType.UnUse, null);
    }

    /// <param name="number">The place whose pieces fit; 0 while none is open.</param>
    public void ShowFree(int number, Action<int> choose)
    {
        // Place 3 gives the sprite zl_pos3, its name and perhaps a dot; 0 leaves all of them
        // empty, and the click below is taken away.
        Draw(null, number == 0 ? "" : "zl_pos" + number, number != 0 && FightElfMode.Instance.CheckElfPosHhhd(number, null),
            number == 0 ? "" : VoUtils.GetElfEquipPosName(number), isLocked: false);
        cell.onClick = number == 0 ? null : _ => choose(number);
    }

    void Draw(PGoods? piece, string sprite, bool dot, string text, bool isLocked)
    {
        cell.Show(piece);
        (place.spriteName, label.text, hhhd.Active, padlock.Active) = (sprite, text, dot, isLocked);
    }
}
