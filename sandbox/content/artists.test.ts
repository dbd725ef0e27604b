import { loadImage } from '@napi-rs/canvas';
import { expect, it } from 'vitest';
import { draw, parseDrawRequest } from './artists.ts';

const filesOf = (path: string) => draw(parseDrawRequest(path)!);

it.each([
  'remote_res/images/icon/moon_sword12.png',
  'remote_res/images/guild/3',
  'remote_res/images/weapon/sword12.png',
  'remote_res/images/head/7.png',
  'remote_res/images/portrait/monster/wolf.png',
  'remote_res/images/bg/camp.jpg',
  'remote_res/images/bg/cangping_bg_02.png',
  'remote_res/images/waiguan/head_wolf.png',
  'remote_res/images/waiguan/title_gold_dragon_friend.png',
  'remote_res/spine/player/dwarf_mage.json',
  'remote_res/sound/click.mp3',
])('%s is always the same', (path) => {
  expect(String(Object.values(filesOf(path)))).toBe(String(Object.values(filesOf(path))));
});

it('draws a model whose files fit together', async () => {
  const { json, atlas, png } = filesOf('remote_res/spine/player/dwarf_mage.json');
  const regions = String(atlas).split('\n');
  const { width, height } = await loadImage(Buffer.from(png!));
  expect(regions[0]).toBe('dwarf_mage.png');
  expect(String(atlas)).toContain(`size: ${width}, ${height}`);
  const { skins }: { skins: { attachments: Record<string, Record<string, { path?: string; type?: string }>> }[] } =
    JSON.parse(String(json));
  const parts = skins.flatMap(({ attachments }) =>
    Object.values(attachments).flatMap((slot) =>
      Object.entries(slot).flatMap(([name, { path, type }]) => (type === 'point' ? [] : (path ?? name))),
    ),
  );
  expect(parts.filter((part) => !regions.includes(part))).toEqual([]);
});
