namespace Realm.Journeys.Pets;

/// <summary>A pet gets a name, which stands over its head and is not read as anything else.</summary>
public sealed class RenamePet : Journey
{
    protected override void Play()
    {
        Begin(level: 24);
        Order("pet 1");
        Until(() => Hero.petDisplay != null);
        var window = OpenDoor<PetView>("btn_fabao");
        window.Tap("advanced/model/btn_changeName");
        window.Tap("changeName/btn_change");
        Toast("needs a name");
        window.Type("changeName/input", "[b] Bis cuit");
        Picture("a new name");
        Press(Key.Enter);
        See("[b]Biscuit", window["advanced/model/name"]);
        Close<PetView>();
        Until(() => Hero.petDisplay?.petVo?.pPet?.name == "[b]Biscuit", "everybody can read it");
        Picture("it is written over its head");
        SignInAnew();
        Require(PetMode.Instance.AllPets[0].pPet!.name == "[b]Biscuit");
    }
}
