namespace Realm.Game.Combat.Visual;

/// <summary>The names by which scripts know the ways of drawing. All models are drawn one way here, with a rim of light.</summary>
public sealed class ShaderModel : Singleton<ShaderModel>
{
    public const string rimShaderName = "KRZ/Rim", rimAlphaTestShaderName = "KRZ/RimAlphaTest", doubleFaceShaderName = "QV/DoubleFace",
        doubleFaceAlphaTestShaderName = "QV/DoubleFaceAAlphaTest", waterShaderName = "KRZ/Water";

    public string GetRimShader(bool isAlphaTest) => isAlphaTest ? rimAlphaTestShaderName : rimShaderName;
}
