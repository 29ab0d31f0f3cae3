using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quendal.Engine;

/// <summary>
/// Records as JSON text: fields and properties under their declared names, on one line, with non-ASCII letters unescaped. Reading keeps what the text does not
/// mention and passes over what the record does not know.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerOptions Form = Options();

    private static readonly JsonSerializerOptions OverForm = Options(new DefaultJsonTypeInfoResolver { Modifiers = { TakeExisting } });

    private static readonly JsonSerializerOptions CompleteForm = new(Form)
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    [ThreadStatic] private static object? _existing;

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Form);

    /// <summary>Throws a <see cref="JsonException"/> when the text does not fit.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Form);

    /// <summary>For files that come with the game: a member too many, or too few of a record's arguments, is a mistake in the file.</summary>
    public static T ReadComplete<T>(string text) => JsonSerializer.Deserialize<T>(text, CompleteForm) ?? throw new JsonException("The text is empty");

    /// <summary>Changes only the members that the text names; needs a class that can be made without arguments.</summary>
    public static void ReadOver<T>(string text, T target) where T : class
    {
        _existing = target;
        try
        {
            JsonSerializer.Deserialize(text, target.GetType(), OverForm);
        }
        finally
        {
            _existing = null;
        }
    }

    /// <summary>The first object that the reader creates is the outermost one: it is given the existing instance instead.</summary>
    private static void TakeExisting(JsonTypeInfo type)
    {
        if (type.CreateObject is not { } create)
            return;
        type.CreateObject = () =>
        {
            var target = _existing;
            _existing = null;
            return target ?? create();
        };
    }

    private static JsonSerializerOptions Options(IJsonTypeInfoResolver? types = null) => new()
    {
        IncludeFields = true,
        // What could not be read back is not written either.
        IgnoreReadOnlyProperties = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new ExactDate() },
        TypeInfoResolver = types ?? new DefaultJsonTypeInfoResolver(),
    };
}
