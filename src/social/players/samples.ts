/*
 * Supplies made-up parameters with which the player menu and the profile dialog can be shown. Both
 * samples start from `samplePlayer`, which runs anew on each request, so they share no objects.
 */
import { create } from '@bufbuild/protobuf';
import { ViewPlayerSchema } from '../../../proto/generated/index';
import { ItemIndex, VOCATION } from '../../core/constants/codes';
import { gearTable } from '../../items/model/rows';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleLook } from '../../ui/model/sample-look';
import { PlayerMenu } from './player-menu';

const SLOT_COUNT = 16;
const SAMPLE_LEVEL = 47;
const { WARRIOR } = VOCATION;

/** Sample gear for a slot: rare, epic and legendary pieces alternate. */
const sampleGearFor = (place: number) =>
  gearTable
    .all()
    .filter(({ pType, itemLv }) => pType === ItemIndex.bodyEquip1 && itemLv <= SAMPLE_LEVEL)
    .filter(({ vocation }) => !vocation.length || vocation.includes(WARRIOR))
    .findLast((row) => row.place.includes(place) && row.quality === 2 + (place % 3));

const samplePlayer = () => {
  const { touxiangId, equipList: arms } = sampleLook(3, WARRIOR);
  // Pieces from `sampleLook` keep their slots, and gaps are filled from the gear table. Slot 7,
  // for example, asks for quality 2 + 7 % 3 = 3 and gets the last matching row; without a match
  // `tempId` is undefined.
  const equipList = Array.from({ length: SLOT_COUNT }, (_, i) => arms[i] ?? { tempId: sampleGearFor(i)?.tempId });
  const playerMsg = {
    id: 'Merrow',
    name: 's1.Merrow',
    lv: SAMPLE_LEVEL,
    race: 3,
    vocation: WARRIOR,
    zhanli: 14_910,
    touxiangId,
  };
  const progress = ['Glasspeak', 'Floor 12', 'The Glass Stair'];
  // The cast to `object` switches off type checking of these fields, so a misspelt one isn't
  // reported here.
  return create(ViewPlayerSchema, { playerMsg, equipList, isLook: 1, progress } as object);
};

samples.add(DialogName.PlayerMenuTips, () => {
  const { Player, Chat, Add, blacklist } = PlayerMenu;
  return [{ player_info: samplePlayer().playerMsg, btn_tab: [Player, Chat, Add, blacklist] }];
});
samples.add(DialogName.OtherRoleInfo, () => [samplePlayer()]);
