namespace Realm.Game.Modules.Roles;

/// <summary>The ways into the role window and the player's name.</summary>
public sealed class RoleJumps : Jumps
{
    [Jump(Function.Role)]
    void Role() => RoleView.Instance.OpenView();

    [Jump(Function.BuyVigour)]
    void BuyVigour() => MainTopLeftView.Instance.AddVigourBtnClick(null);

    [Jump(Function.Bloodline), Unbuilt]
    void Bloodline()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.PowerTitle), Unbuilt]
    void PowerTitle() => NotYet();

    [Jump(Function.Medicine), Unbuilt]
    void Medicine() => NotYet();

    [Jump(Function.WorldLevel), Unbuilt]
    void WorldLevel() => NotYet();

    [Jump(Function.Portrait), Unbuilt]
    void Portrait() => NotYet();

    [Jump(Function.ChangeName), Unbuilt]
    void ChangeName() => NotYet();
}
