import {
  BlobSource,
  BufferTarget,
  Conversion,
  type ConversionOptions,
  Input,
  MP4,
  Mp4OutputFormat,
  Output,
  QTFF,
  Quality,
  WEBM,
} from 'mediabunny';
import { erasePlace } from './erase-place';

const LONGER_SIDE = 640;

const SMALLER: Partial<ConversionOptions> = {
  video: async (track) => {
    const [width, height] = [await track.getDisplayWidth(), await track.getDisplayHeight()];
    const side = Math.min(LONGER_SIDE, Math.max(width, height));
    return {
      ...(width > height ? { width: side } : { height: side }),
      quality: new Quality({ bitrate: 1_000_000 }),
    };
  },
  audio: { numberOfChannels: 2, sampleRate: 44_100, quality: new Quality({ bitrate: 128_000 }) },
};

/** Makes a video smaller for the network at a ground. A video that the device can't convert keeps its size. */
export async function shrinkVideo(video: File): Promise<File> {
  const small = await rewritten(video, SMALLER);
  return small && small.size < video.size ? small : withoutPlace(video);
}

/** Removes from a video where it was taken, so that viewers can't read it. */
export async function withoutPlace(video: File): Promise<File> {
  return (await rewritten(video)) ?? erasePlace(video);
}

/** Undefined when the device or the file can't be converted. */
async function rewritten(video: File, changes: Partial<ConversionOptions> = {}): Promise<File | undefined> {
  try {
    const target = new BufferTarget();
    const conversion = await Conversion.init({
      input: new Input({ source: new BlobSource(video), formats: [MP4, QTFF, WEBM] }),
      output: new Output({ format: new Mp4OutputFormat(), target }),
      tags: {},
      showWarnings: false,
      ...changes,
    });
    if (conversion.discardedTracks.length) return undefined;
    await conversion.execute();
    return new File([target.buffer!], video.name, { type: 'video/mp4' });
  } catch {
    return undefined;
  }
}
