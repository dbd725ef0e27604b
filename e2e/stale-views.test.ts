import { expect, test } from 'vitest';
import { errors, play } from './driver/play.ts';

/** Attributes that a view reads without having to be redrawn for them, with the reason. */
const allowedAttributes: readonly (readonly [why: string, what: RegExp])[] = [
  [
    'the figure on the stage listens to changes of looks itself',
    /^(LookView|RoleQiangHuaView|ShouChongDlg): net_(pifuId|weapon)$/,
  ],
  ['the number runs up by itself', /^RoleQiangHuaView: net_zhanli$/],
  ['the gifts of the first top-up are shown on the player as he is', /^ShouChongDlg: net_mountId$/],
  ['the portrait in a roll is that of its beginning', /^LootSheet: net_(resData|touxiangId)$/],
  ['the rider looks as he did when the page was opened', /^MountView: net_resData$/],
  ['FAMILY_INFO follows when the player joins or leaves a guild', /^GuildInfoView: net_guild_id$/],
];

test('a view is redrawn when any attribute changes that it reads while it draws', async () => {
  const elder = await play('account=elder&open');
  const unlisted = await elder.findUnlistedAttributes();
  expect(unlisted.filter((one) => !allowedAttributes.some(([, what]) => what.test(one)))).toEqual([]);
  // Removes errors about sample data that the sandbox doesn't know.
  errors.splice(0);
});
