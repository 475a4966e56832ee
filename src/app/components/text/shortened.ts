/** The beginning of a long text. When markup is cut inside a tag, that tag is left out. */
export function shortened(text = '', length: number): string {
  return text.length < length ? text : `${text.slice(0, length).replace(HALF_TAG, '')} ...`;
}

const HALF_TAG = /<\/?(?:[a-z][^<>]*)?$/i;
