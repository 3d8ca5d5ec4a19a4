/*
 * Feeds NameRules.Validate one typed character with the text and position it goes into: the result
 * is that character, a substitute such as ' for ’, or '\0' where it is refused.
 */
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public class NameRulesTests
{
    [Theory]
    [InlineData("Ann", 3, '-', '-')]
    [InlineData("van der", 7, ' ', ' ')]
    [InlineData("Ann ", 4, ' ', '\0')]
    [InlineData("Ann Lee", 3, '-', '\0')]
    [InlineData("", 0, ' ', '\0')]
    [InlineData("De ", 3, '\'', '\0')]
    [InlineData("O", 1, '’', '\'')]
    [InlineData("Ann", 3, '7', '\0')]
    [InlineData("Žil", 3, 'в', 'в')]
    [InlineData("Vi", 2, 'ệ', 'ệ')]
    [InlineData("Ann", 3, '漢', '\0')]
    public void A_name_may_contain_letters_and_single_marks_between_them(string text, int at, char typed, char written) =>
        Assert.Equal(written, NameRules.Validate(text, at, typed));
}
