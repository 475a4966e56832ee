export const pause = (time: number) => new Promise<undefined>((resolve) => setTimeout(resolve, time));

/**
 * In milliseconds: who has a copy on the phone waits no longer than this for the service. A network may let nothing
 * through although the phone counts as online.
 */
const COPY_AFTER = 8000;

/** The service's answer, or undefined when it takes so long that people go on with the copy on the phone. */
export const soon = <Answer>(asked: Promise<Answer>) => Promise.race([asked, pause(COPY_AFTER)]);
