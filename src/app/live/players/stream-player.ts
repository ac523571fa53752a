/** What a live stream tells its player. */
export interface StreamEvents {
  onError: () => void;
}

/** Plays one live stream at a time in a video element. */
export interface StreamPlayer {
  load(url: string): void;
  stop(): void;
}

/** HTTP-FLV, the faster way; nothing where the web view can't play it. */
export async function flvPlayer(video: HTMLVideoElement, { onError }: StreamEvents): Promise<StreamPlayer | undefined> {
  const { default: mpegts } = await import('mpegts.js');
  if (!mpegts.getFeatureList().mseLivePlayback) return undefined;
  mpegts.LoggingControl.enableAll = false;
  let player: ReturnType<typeof mpegts.createPlayer> | undefined;
  const stop = (): void => {
    player?.destroy();
    player = undefined;
  };
  return {
    stop,
    load(url) {
      stop();
      player = mpegts.createPlayer({ type: 'flv', isLive: true, url }, { liveBufferLatencyChasing: true, enableStashBuffer: false });
      player.on(mpegts.Events.ERROR, onError);
      player.attachMediaElement(video);
      player.load();
    },
  };
}

/** HLS: by itself where the web view knows it (iPhones do), else by a package. */
export async function hlsPlayer(video: HTMLVideoElement, { onError }: StreamEvents): Promise<StreamPlayer> {
  const { default: Hls } = await import('hls.js');
  if (!Hls.isSupported()) {
    video.addEventListener('error', onError);
    return {
      load: url => (video.src = url),
      stop() {
        video.removeEventListener('error', onError);
        video.removeAttribute('src');
        video.load();
      },
    };
  }
  const hls = new Hls();
  hls.on(Hls.Events.ERROR, (_, { fatal }) => {
    if (fatal) onError();
  });
  hls.attachMedia(video);
  return { load: url => hls.loadSource(url), stop: () => hls.destroy() };
}
