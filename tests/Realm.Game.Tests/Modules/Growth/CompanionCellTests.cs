/*
 * Builds a TrumpContainer by hand from bare parts and follows which of them are active as its
 * icon, health and selection change.
 */
namespace Realm.Game.Tests.Modules.Growth;

/// <summary>A cell for a companion, which no window uses yet.</summary>
public sealed class CompanionCellTests : CaseTest
{
    [Fact]
    public void It_shows_what_is_known_of_whoever_is_in_it()
    {
        var window = Show(nameof(GuardTipsView)).Window;
        // Hangs a new object below the window and returns the component, so that the cell's fields
        // can be filled without a prefab.
        T Part<T>(string name, T part) where T : Component => new SceneObject(name, window).Add(part);
        var cell = Part("cell", new TrumpContainer());
        (cell.spriteIcon, cell.spriteSelect, cell.quality) = (Part("icon", new UISprite()), Part("select", new UISprite()), Part("quality", new UISprite()));
        (cell.sld_hp, cell.dead, cell.lab_dragDesc) = (Part("hp", new UISlider()), Part("dead", new UILabel()), Part("hint", new UILabel()));
        bool[] Shown() => [cell.spriteIcon.Owner.Active, cell.quality.Owner.Active, cell.sld_hp.Owner.Active, cell.dead.Owner.Active, cell.lab_dragDesc.Owner.Active];

        // Without an icon the other parts stay hidden although other is true, and the hint takes
        // their place.
        cell.setOtherActive(icon: false, other: true);
        Assert.Equal([false, false, false, false, true], Shown());
        cell.setOtherActive(icon: true, other: true);
        cell.setHpRate(0);
        Assert.Equal([true, true, true, true, false], Shown());
        // Any health above zero has to take the sign of death away again; the rate of 0 before it
        // had left it showing.
        cell.setHpRate(0.4f);
        cell.selected = true;
        Assert.Equal((false, true, true), (cell.dead.Owner.Active, cell.spriteSelect.Owner.Active, cell.spriteIcon.grey));
    }
}
