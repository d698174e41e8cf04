namespace Realm.Game.Modules.Pets.Growth;

/// <summary>One of the player's pets in the list at the left of a page.</summary>
public sealed class PetRow : UIEntry<(PetVo Pet, bool IsChosen)>
{
    [Child("name")] UILabel name;
    [Child("lvl")]  UISprite lvl;
    [Child("type")] UISprite type;
    [Child("on")]   SceneObject on;

    protected override void Show()
    {
        var pet = data.Pet;
        PetHead.Show(node, pet, $"×{pet.pPet?.star}");
        name.SetLiteral(pet.pPet?.name ?? "");
        lvl.SetGrade(pet.SysPet?.type ?? 0);
        bool hasRole = pet.SysPet is { att_type: >= 1 and <= 4 };
        type.Owner.Active = hasRole;
        if (hasRole) type.SetCommon(PetLogic.GetTipsType((int)pet.SysPet!.att_type));
        on.Active = data.IsChosen;
    }
}

/// <summary>A page that works on one of the player's pets, which is chosen from a list at its left.</summary>
public abstract class PetPage<T> : BaseView<T> where T : class, new()
{
    [Child("left/scrollview")]      protected UIScrollView slv_pet;
    [Child("left/scrollview/grid")] protected UIGrid gri_pet;
    [Child("left/num")]             protected UILabel lab_petNum;

    /// <summary>One that the page was opened for is not the first in view.</summary>
    const int RowsAbove = 2;

    List<PetVo> listed = [];

    /// <summary>The chosen pet; none while the page is closed.</summary>
    protected PetVo? currentVo;

    /// <summary>A request is on its way, or its result is being shown: a double tap pays once.</summary>
    protected static bool IsBusy => RoleMode.DelayShows == RoleMode.DelayShowsType.petSynthesisTips;

    /// <summary>Says how many pets there are, of how many.</summary>
    protected abstract string CountWord { get; }

    /// <summary>Shows the chosen pet.</summary>
    protected abstract void ShowChosen();

    /// <summary>
    /// Lists the pets anew. The chosen one stays chosen, with its new record; a page that has none yet, or whose pet is gone, takes the
    /// preferred one, or the first.
    /// </summary>
    protected void UpdateAllPet(Predicate<PetVo>? preferred = null)
    {
        listed = [.. PetMode.Instance.AllPets.StableOrder(PetLogic.SortPetList)];
        lab_petNum.text = Word(CountWord, listed.Count, PetLogic.OtherVo?.pet_num ?? 0);
        if (Renewed() is not { } kept)
        {
            kept = (preferred == null ? null : listed.Find(preferred)) ?? listed.FirstOrDefault();
            Choose(kept);
            gri_pet.Owner.GetOrAdd<UIList>().ScrollTo(Math.Max(0, listed.IndexOf(kept!) - RowsAbove), instant: true);
            return;
        }
        Choose(kept);
    }

    /// <summary>The chosen pet as the server last told it.</summary>
    protected PetVo? Renewed() => currentVo == null ? null : PetMode.Instance.Find(currentVo.Id);

    protected virtual void Choose(PetVo? pet)
    {
        currentVo = pet;
        ShowRows();
        if (pet != null) ShowChosen();
    }

    /// <summary>The first of two panels stands where the layout has it; alone it stands in the middle of both.</summary>
    protected static void Place(SceneObject first, SceneObject second, ref float? home)
    {
        home ??= first.LocalPosition.X;
        first.LocalPosition = first.LocalPosition with { X = second.Active ? home.Value : (home.Value + second.LocalPosition.X) / 2 };
    }

    void ShowRows() => gri_pet.Fill<PetRow, (PetVo Pet, bool)>([.. listed.Select(pet => (pet, pet == currentVo))], row => Choose(row.Pet));

    public override void HandleBeforeCloseView()
    {
        (currentVo, listed) = (null, []);
        base.HandleBeforeCloseView();
    }
}
