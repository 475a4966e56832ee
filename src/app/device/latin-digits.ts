/**
 * Keyboards for Hindi, Urdu, Arabic and other languages write digits like "१२" or "۱۲". Where a number is asked for, they
 * become "12": the service reads no others, and a number field refuses them.
 */
export function writeLatinDigits() {
  addEventListener('beforeinput', (event) => {
    const { data, target, cancelable } = event;
    // While a keyboard still composes a word, nobody can replace its letters.
    if (!data || !cancelable || !(target as Element).matches('[inputmode], [type=tel]')) return;
    const latin = data.replace(/\p{Nd}/gu, latinDigit).replace('٫', '.');
    if (latin === data) return;
    event.preventDefault();
    // Nothing else writes at the cursor of a number field.
    // eslint-disable-next-line @typescript-eslint/no-deprecated
    document.execCommand('insertText', false, latin);
  });
}

/** The ten digits of each script follow one another, so this counts those before the digit. */
function latinDigit(digit: string): string {
  const code = digit.codePointAt(0)!;
  let value = 0;
  while (/\p{Nd}/u.test(String.fromCodePoint(code - value - 1))) value++;
  return String(value % 10);
}
