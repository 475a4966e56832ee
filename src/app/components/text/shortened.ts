/** The beginning of a longer text. Markup may be cut in the middle of a tag: that one is left out. */
export function shortened(text = '', length: number): string {
  return text.length < length ? text : `${text.slice(0, length).replace(HALF_TAG, '')} ...`;
}

const HALF_TAG = /<\/?(?:[a-z][^<>]*)?$/i;
