namespace Realm.Game.Modules.Pets.Growth;

/// <summary>A pet or a card that may be used up, with a tick when it is chosen. Whoever stands in the line-up only shows itself.</summary>
public sealed class CardItem : UIEntry<Spare<PetVo>>
{
    [Child("on")] SceneObject on;

    protected override void Init() => node.GetOrAdd<Button>().onClick = _ => { if (data.Thing is { } pet) data.Toggle(pet); };

    protected override void Show()
    {
        on.Active = data.IsChosen;
        node.Get<UICollider>()?.Enabled = data.Thing is { } thing && PetLogic.GetEmbattlePos(thing.Id) == 0;
        if (data.Thing is { } pet) PetHead.Show(node, pet);
        else PetHead.ShowEmpty(node);
    }
}
