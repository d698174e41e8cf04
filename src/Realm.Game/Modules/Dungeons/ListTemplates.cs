namespace Realm.Game.Modules.Dungeons;

static class ListTemplates
{
    /// <summary>For a layout whose template stands beside its empty grid, where scripts look for it. Entries count from "0".</summary>
    public static void UseTemplate(this UIGrid grid, SceneObject template) => template.Clone(grid.Owner).Name = "0";
}
