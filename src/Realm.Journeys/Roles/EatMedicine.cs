/*
 * Eats pills up to the limit on the medicine page and reads the counter after each; a restart then
 * checks that health and count were both kept.
 */
namespace Realm.Journeys.Roles;

/// <summary>Pills are eaten up to the limit; then the button leads to the title that raises it.</summary>
public sealed class EatMedicine : RoleJourney
{
    const uint Pill = 117011;
    const ulong HpOfPill = 40;

    protected override void Play()
    {
        Begin(level: 17);
        Order("rank 11");
        // Three pills for two places, so one is left over when the limit is reached.
        Give(Pill, 3);
        ulong hp = Me.Hp;
        var page = OpenMedicines();
        See("0 / 2", page);
        page.Button("Take one").Tap();
        See("1 / 2", page);
        page.Button("Take one").Tap();
        See("2 / 2", page);
        // Two pills of 40 must add exactly 80.
        Expect(() => Me.Hp, hp + 2 * HpOfPill);
        Picture("the limit is reached");
        page.Tap("middle/Model/item");
        Opened<GoodsDetailView>();
        Close<GoodsDetailView>();
        page.Button("Raise the limit").Tap();
        See("Next: Bronze Wing II", Opened<TitleView>());

        Restart();
        Expect(() => Me.Hp, hp + 2 * HpOfPill);
        See("2 / 2", OpenMedicines());
    }
}
