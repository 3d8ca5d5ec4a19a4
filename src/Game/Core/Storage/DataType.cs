namespace Vantrel.Kickvale;

/// <summary>The type of a record in the purse. Each type is followed by that of its arrays.</summary>
internal enum DataType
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
