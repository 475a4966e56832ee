import {
  BlobSource,
  BufferTarget,
  Conversion,
  Input,
  MP4,
  Mp4OutputFormat,
  Output,
  QTFF,
  Quality,
  WEBM,
} from 'mediabunny';

const LONGER_SIDE = 640;

/** A phone's own videos are too large for the network at a ground. One that the device can't convert stays as it is. */
export async function shrinkVideo(video: File): Promise<File> {
  try {
    const target = new BufferTarget();
    const conversion = await Conversion.init({
      input: new Input({ source: new BlobSource(video), formats: [MP4, QTFF, WEBM] }),
      output: new Output({ format: new Mp4OutputFormat(), target }),
      video: async (track) => {
        const [width, height] = [await track.getDisplayWidth(), await track.getDisplayHeight()];
        const side = Math.min(LONGER_SIDE, Math.max(width, height));
        return {
          ...(width > height ? { width: side } : { height: side }),
          quality: new Quality({ bitrate: 1_000_000 }),
        };
      },
      audio: { numberOfChannels: 2, sampleRate: 44_100, quality: new Quality({ bitrate: 128_000 }) },
    });
    if (conversion.discardedTracks.length) return video;
    await conversion.execute();
    const small = new File([target.buffer!], video.name, { type: 'video/mp4' });
    return small.size < video.size ? small : video;
  } catch {
    return video;
  }
}
