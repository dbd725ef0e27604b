/*
 * Checks how DownLoadManager and DownLoadUtils build addresses, and that a scrambled file comes
 * back readable. The manager keeps its URLs in static fields, which init derives from the
 * platform, the mirrors and the scrambling settings. Each test that depends on these therefore
 * changes them first and calls init afterwards. The platform object is shared too, so its fields
 * are restored from a copy before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { MyLog } from '../my-log';
import { services } from '../services';
import { scrambling } from './decript-tool';
import { DownLoadManager } from './down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from './down-load-utils';

const { platform } = services;
const plain = { ...platform };

beforeEach(() => {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.spyOn(MyLog, 'error').mockReturnValue();
  Object.assign(platform, plain);
  DownLoadManager.config_path_map = undefined;
});

it('returns the URL of a path', () => {
  DownLoadManager.config_path_map = { 'config/config': 'h' };
  DownLoadManager.init();
  const paths = ['https://example.com/a.png', 'sound/x.mp3', 'config/config'];
  expect(paths.map(DownLoadManager.getRemoteUrl)).toEqual([
    'https://example.com/a.png',
    '/cdn/remote_res/sound/x.mp3',
    '/cdn/remote_data/config/h.bin',
  ]);
});

// The mirror applies only to a whole first label: "cdn" becomes "maps", while "cdnx" stays.
// Overseas addresses keep their host and use another folder.
it.each([
  ['https://cdn.example.com/v1/', false, 'https://maps.example.com/v1/remote_res/'],
  ['https://cdn.example.com/v1/', true, 'https://cdn.example.com/v1/remote_res_haiwai/'],
  ['https://cdnx.example.com/', false, 'https://cdnx.example.com/remote_res/'],
])('fetches the maps of %s (overseas: %s) from %s', (cdnUrl, isHaiwai, mapUrl) => {
  Object.assign(platform, { cdnUrl, isHaiwai });
  DownLoadManager.mapMirrors = { cdn: 'maps' };
  DownLoadManager.init();
  expect(DownLoadManager.mapUrl).toBe(mapUrl);
});

it('builds the paths of pictures with and without a file extension', () => {
  expect([
    DownLoadUtils.getImgUrl('a', 'png', IMG_URL_TYPE.HUODONG_IMG),
    DownLoadUtils.getImgUrl('a', '.png'),
    DownLoadUtils.getImgUrl('a'),
    DownLoadUtils.getBlurMapUrl('m1'),
  ]).toEqual(['images/huodong/a.png', 'images/a.png', 'images/a', 'images/maps/m1_m.jpg']);
});

// The text has 12 letters and the key 9, so letters 9 to 11 use the key from its start again. The
// empty text stands for a file that consists of the marker alone.
it.each(['twelve bells', ''])('restores a scrambled file that holds "%s"', async (content) => {
  const [marker, key] = ['MARKED-FILE', 'abcdefghi'];
  Object.assign(scrambling, { marker, key });
  DownLoadManager.init();
  const codes = (text: string) => [...text].map((letter) => letter.charCodeAt(0));
  // The key is counted from the first byte after the marker, not from the start of the file.
  const scrambled = codes(content).map((code, index) => code ^ codes(key)[index % key.length]!);
  vi.stubGlobal('fetch', async () => new Response(new Uint8Array([...codes(marker), ...scrambled])));
  const done = vi.fn();
  await DownLoadManager.downLoad('a', { ext: '.bin' }, done);
  expect(new TextDecoder().decode(done.mock.lastCall?.[1].buffer())).toBe(content);
});
