import { DownLoadManager } from '../../core/content/down-load-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { createPng, serveFiles } from '../../engine/testing/files';
import { FRAME_SECONDS, runSeconds } from '../../engine/testing/finger';

/**
 * Returns the files of a model whose only bone turns by 90 degrees in each animation. `animations` holds the seconds of
 * each; every slot shows a picture of its own.
 */
export function modelFiles(name: string, animations: Record<string, number>, slots: readonly string[] = []) {
  const turn = (seconds: number) => ({ bones: { root: { rotate: [{ time: 0 }, { time: seconds, value: 90 }] } } });
  const json = {
    skeleton: { spine: '4.3.13', x: -20, y: 0, width: 40, height: 100 },
    bones: [{ name: 'root' }],
    slots: slots.map((slot) => ({ name: slot, bone: 'root', attachment: 'own' })),
    skins: ['default', 'rage'].map((skin) => ({
      name: skin,
      attachments: Object.fromEntries(slots.map((slot) => [slot, { own: { width: 4, height: 4 } }])),
    })),
    animations: Object.fromEntries(Object.entries(animations).map(([name, seconds]) => [name, turn(seconds)])),
  };
  const file = name.slice(name.lastIndexOf('/') + 1);
  return {
    [`/cdn/spine/${name}.json?v=1`]: JSON.stringify(json),
    [`/cdn/spine/${name}.atlas?v=1`]: `${file}.png\nsize: 4, 4\nfilter: Linear, Linear\nown\nbounds: 0, 0, 4, 4\n`,
    [`/cdn/spine/${name}.png?v=1`]: createPng(),
  };
}

export function serveModels(files: Parameters<typeof serveFiles>[0]) {
  DownLoadManager.mapUrl = '/cdn/';
  return serveFiles(files);
}

/** Advances the clocks of the game and of the server. */
export function passSeconds(seconds: number): void {
  for (let left = seconds; left > FRAME_SECONDS / 2; left -= FRAME_SECONDS) {
    SvrTimeUtils.onFrame(FRAME_SECONDS);
    runSeconds(FRAME_SECONDS);
  }
}

/** Returns a function that tells how many seconds have passed since this call. */
export function stopwatch(): () => string {
  const start = SvrTimeUtils.clientTime;
  return () => ((SvrTimeUtils.clientTime - start) / 1000).toFixed(1);
}
