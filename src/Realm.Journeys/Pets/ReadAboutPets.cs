/*
 * Opens the catalogue from the pets' window, goes down from a pet to one of its skills, and leaves
 * by the button to the lottery.
 */
namespace Realm.Journeys.Pets;

/// <summary>The catalogue has every pet, and tells what its skills do.</summary>
public sealed class ReadAboutPets : PetGrowthJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        Order($"pet {Fox}");
        Until(() => PetMode.Instance.AllPets.Count == 1);
        var window = OpenPets("Catalogue");
        Wait(0.5);
        Picture("the catalogue");
        window["sprite"].Row("Umbra").Tap();
        var info = Opened<PetSpriteInfoView>();
        See("Nine tails, nine secrets", info);
        info.Tap("skills1/grid/0/icon");
        See("Nine Lies", Opened<PetSkillTipsView>());
        Picture("a skill is explained");
        Press(Key.Escape);
        Closed<PetSkillTipsView>();
        // The button closes the pet's page, and the lottery shows in the window that was opened at
        // the start.
        info.Button("To the pet lottery").Tap();
        Closed<PetSpriteInfoView>();
        Until(() => window.Shows("lotto"), "the lottery is open");
    }
}
