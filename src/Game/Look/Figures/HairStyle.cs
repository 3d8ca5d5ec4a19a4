/*
 * Hair styles that HeadLook reads and writes by their names.
 */
namespace Vantrel.Kickvale;

public enum HairStyle { Bald, Buzz, Crop, Parted, Swept, Tousled, Curls, Afro, Braids, Bun, Long }
