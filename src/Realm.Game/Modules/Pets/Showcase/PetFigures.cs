namespace Realm.Game.Modules.Pets.Showcase;

public static class PetFigures
{
    /// <summary>The size in the table that suits a pet of usual build, and how large that is on a stage.</summary>
    const float UsualSize = 90, Scale = 1.5f;

    /// <summary>A copy of the pet for a window: the record that lives in the world keeps its own figure.</summary>
    public static void ShowPet(this TurningModel stage, PetVo? pet, float size = 1)
    {
        if (pet?.SysPet is not { } row)
        {
            stage.Clear();
            return;
        }
        // One that stands there already goes on moving.
        if (stage.Display is { IsDetroyed: false, petVo.PetId: var shown } && shown == row.id) return;
        var figure = DisplayCreater.CreatePet(new PetVo { PetId = row.id });
        stage.Show(figure, row.model_radio / UsualSize * Scale * size);
    }
}
