/*
 * Feeds one UIPlayerHead a known id, an empty one and an unknown one, and reads the avatar back
 * from the picture's URL.
 */
import { expect, test } from 'vitest';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { UIPlayerHead } from './ui-player-head';

test("shows the given avatar or the player's own, and ignores an unknown one", () => {
  setTable(
    DataFileName.TouXiangData,
    ['own', 'other'].map((id) => ({ id, avatarIcon: `head_${id}` })),
  );
  GlobalData.playerData.netData.setValue(NET_ATT.net_touxiangId, 'own');
  const head = new UIPlayerHead();
  // The order counts: 'lost' has no row, so it keeps the 'head_own' that the empty id has just
  // set.
  const faces = ['other', '', 'lost'].map((id) => {
    head.init(id);
    return head.icon.src.match(/head_\w+/)?.[0];
  });
  expect(faces).toEqual(['head_other', 'head_own', 'head_own']);
});
