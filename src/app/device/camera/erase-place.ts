/** A place in the form in which phones write it into a video: "+51.5292-000.1729+012.000/". */
const PLACE = /[+-]\d\d+\.\d+[+-]\d\d\d+\.\d+([+-][\d.]+)?\//g;

/** Overwrites the place in the video's bytes, for videos that can't be converted. */
export async function erasePlace(video: File): Promise<File> {
  const bytes = new Uint8Array(await video.arrayBuffer());
  // In latin1 each byte is one letter, so places in the text are places in the bytes.
  const text = new TextDecoder('latin1').decode(bytes);
  for (const { 0: place, index } of text.matchAll(PLACE)) bytes.fill(0x20, index, index + place.length);
  return new File([bytes], video.name, { type: video.type });
}
