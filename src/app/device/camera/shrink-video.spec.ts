/*
 * Writes a tiny MP4 with a location tag in memory, sends it through both ways of preparing a
 * video, and checks that the location is gone but the file is not.
 */
import { BufferTarget, EncodedPacket, EncodedVideoPacketSource, Mp4OutputFormat, Output } from 'mediabunny';
import { expect, it } from 'vitest';
import { erasePlace } from './erase-place';
import { shrinkVideo } from './shrink-video';

const PLACE = '+51.5292-000.1729/';

/** A video that holds its place, as phones write it. */
async function videoWithPlace(): Promise<File> {
  const target = new BufferTarget();
  const output = new Output({ format: new Mp4OutputFormat(), target });
  const source = new EncodedVideoPacketSource('vp9');
  output.addVideoTrack(source);
  output.setMetadataTags({ raw: { '©xyz': PLACE } });
  await output.start();
  const decoderConfig = { codec: 'vp09.00.10.08', codedWidth: 16, codedHeight: 16 };
  // The muxer stores packets as they come, so 40 zero bytes will do and no video encoder is
  // needed.
  await source.add(new EncodedPacket(new Uint8Array(40), 'key', 0, 1), { decoderConfig });
  await output.finalize();
  return new File([target.buffer!], 'six.mp4', { type: 'video/mp4' });
}

it.each([
  ['when the device cannot convert it', shrinkVideo],
  ['when there is no converter', erasePlace],
])('tells nobody where a video was taken, also %s', async (_, prepare) => {
  const video = await videoWithPlace();
  // Without this, the last check would also pass if the place had never been written.
  expect(await video.text()).toContain(PLACE);
  const sent = await prepare(video);
  expect(sent.size).toBeGreaterThan(100);
  expect(await sent.text()).not.toContain(PLACE);
});
