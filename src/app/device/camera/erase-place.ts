/** As phones note beside the pictures where they took them: "+51.5292-000.1729+012.000/". */
const PLACE = /[+-]\d\d+\.\d+[+-]\d\d\d+\.\d+([+-][\d.]+)?\//g;

/** The same video without the place, for one that can't be written anew. */
export async function erasePlace(video: File): Promise<File> {
  const bytes = new Uint8Array(await video.arrayBuffer());
  // One letter for each byte.
  const text = new TextDecoder('latin1').decode(bytes);
  for (const { 0: place, index } of text.matchAll(PLACE)) bytes.fill(0x20, index, index + place.length);
  return new File([bytes], video.name, { type: video.type });
}
