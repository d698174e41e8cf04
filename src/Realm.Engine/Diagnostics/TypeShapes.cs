/*
 * Builds keys by which generic methods can be compared from metadata alone, so that EarlyCompiler
 * resolves just one method for each key. Both forms of Of start the decoding of a signature, and
 * the metadata library calls back the provider methods below, innermost types first. Each answers
 * with a Shape put together from those of its parts, and the outermost one ends up in the key.
 * Keys hold tokens of one module, so they must not be compared across assemblies.
 */
using System.Collections.Immutable;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Realm.Engine.Diagnostics;

/// <summary>
/// Tells generic code apart as the compiler does: all classes share one compiled form, each value type gets its own. It reads names only
/// and loads no type.
/// </summary>
sealed class TypeShapes(MetadataReader names) : ISignatureTypeProvider<TypeShapes.Shape, object?>
{
    /// <param name="Name">The type itself, its arguments by their shape.</param>
    public readonly record struct Shape(string Name, bool IsClass)
    {
        /// <summary>
        /// A class vanishes as an argument, but its comma stays: arguments (string, int) give
        /// ",Int32" and (int, string) give "Int32,".
        /// </summary>
        public string AsArgument => IsClass ? "" : Name;
    }

    /// <summary>The same for generic methods that are compiled into the same code.</summary>
    public (EntityHandle, string Owner, string Member, string Shape) Of(MethodSpecificationHandle handle)
    {
        var method = names.GetMethodSpecification(handle);
        string shape = Join(method.DecodeSignature(this, null));
        // A method reached through a member reference takes over that key, so the arguments of its
        // generic type count as well as its own. One defined in this module is told apart by its
        // handle.
        return method.Method.Kind == HandleKind.MemberReference ? Of((MemberReferenceHandle)method.Method) with { Shape = shape } : (method.Method, "", "", shape);
    }

    /// <summary>The same for methods of generic types that are compiled into the same code.</summary>
    public (EntityHandle, string Owner, string Member, string Shape) Of(MemberReferenceHandle handle)
    {
        var member = names.GetMemberReference(handle);
        // Each instantiation has a row of its own, so the handle is left out and text takes its
        // place. The signature bytes keep overloads apart; they name type parameters by position
        // and so are the same for every instantiation.
        return member.Parent.Kind == HandleKind.TypeSpecification
            ? (default, names.GetTypeSpecification((TypeSpecificationHandle)member.Parent).DecodeSignature(this, null).Name,
                names.GetString(member.Name) + Convert.ToHexString(names.GetBlobBytes(member.Signature)), "")
            : (handle, "", "", "");
    }

    static string Join(ImmutableArray<Shape> arguments) => string.Join(',', arguments.Select(argument => argument.AsArgument));

    /// <summary>
    /// The token serves as the name, which spares a lookup. Definitions and references have
    /// different table numbers in their tokens and cannot collide.
    /// </summary>
    static Shape Named(EntityHandle handle, byte kind) => new($"{MetadataTokens.GetToken(handle):x}", kind != (byte)SignatureTypeKind.ValueType);

    Shape ISimpleTypeProvider<Shape>.GetPrimitiveType(PrimitiveTypeCode code) => new($"{code}", code is PrimitiveTypeCode.String or PrimitiveTypeCode.Object);
    Shape ISimpleTypeProvider<Shape>.GetTypeFromDefinition(MetadataReader reader, TypeDefinitionHandle handle, byte kind) => Named(handle, kind);
    Shape ISimpleTypeProvider<Shape>.GetTypeFromReference(MetadataReader reader, TypeReferenceHandle handle, byte kind) => Named(handle, kind);
    Shape ISignatureTypeProvider<Shape, object?>.GetTypeFromSpecification(MetadataReader reader, object? context, TypeSpecificationHandle handle, byte kind) => Named(handle, kind);
    /// <summary>
    /// Whether it is a class comes from the generic type, not from its arguments: a List of int
    /// vanishes as an argument, while a KeyValuePair of string and int stays, as its token followed
    /// by "&lt;,Int32&gt;".
    /// </summary>
    Shape IConstructedTypeProvider<Shape>.GetGenericInstantiation(Shape type, ImmutableArray<Shape> arguments) => type with { Name = $"{type.Name}<{Join(arguments)}>" };
    /// <summary>
    /// An array is a class whatever it holds, so int[] vanishes as an argument; its name "Int32[]"
    /// counts only where the array is itself the outermost type.
    /// </summary>
    Shape ISZArrayTypeProvider<Shape>.GetSZArrayType(Shape element) => new(element.AsArgument + "[]", IsClass: true);
    Shape IConstructedTypeProvider<Shape>.GetArrayType(Shape element, ArrayShape shape) => new(element.AsArgument + "[,]", IsClass: true);
    Shape IConstructedTypeProvider<Shape>.GetByReferenceType(Shape element) => new(element.Name + "&", IsClass: false);
    Shape IConstructedTypeProvider<Shape>.GetPointerType(Shape element) => new(element.Name + "*", IsClass: false);
    Shape ISignatureTypeProvider<Shape, object?>.GetFunctionPointerType(MethodSignature<Shape> signature) => new("fn", IsClass: false);
    /// <summary>
    /// A parameter still open is neither class nor value type yet; counted as no class, it keeps
    /// its position in the key instead of vanishing.
    /// </summary>
    Shape ISignatureTypeProvider<Shape, object?>.GetGenericMethodParameter(object? context, int index) => new($"!!{index}", IsClass: false);
    Shape ISignatureTypeProvider<Shape, object?>.GetGenericTypeParameter(object? context, int index) => new($"!{index}", IsClass: false);
    /// <summary>
    /// Modifiers and pinning leave the shape as it is.
    /// </summary>
    Shape ISignatureTypeProvider<Shape, object?>.GetModifiedType(Shape modifier, Shape unmodified, bool isRequired) => unmodified;
    Shape ISignatureTypeProvider<Shape, object?>.GetPinnedType(Shape element) => element;
}
