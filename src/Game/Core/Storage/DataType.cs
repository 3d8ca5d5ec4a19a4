namespace Vantrel.Kickvale;

/// <summary>What a record of the purse holds. The array of a type follows it.</summary>
public enum DataType
{
    Bool = 1,
    BoolArray,
    Byte,
    ByteArray,
    Color,
    ColorArray,
    Float,
    FloatArray,
    Int,
    IntArray,
    Long,
    LongArray,
    Quaternion,
    QuaternionArray,
    String,
    StringArray,
    Vector2,
    Vector2Array,
    Vector3,
    Vector3Array,
    Vector4,
    Vector4Array,
}
