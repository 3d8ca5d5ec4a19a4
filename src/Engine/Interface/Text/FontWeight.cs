/*
 * Names match font file name endings; their order measures closeness between weights.
 */
namespace Vantrel.Engine.Interface;

public enum FontWeight { Light, Regular, Medium, SemiBold, Bold }
