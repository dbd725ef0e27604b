/*
 * Registers two samples of the guild role dialog, with the same three invented characters and
 * `isShowHurt` off and on.
 */
import { create } from '@bufbuild/protobuf';
import { ViewPlayerSchema } from '../../../../proto/generated/index';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';

const sampleCharacter = (name: string, vocation: number, lv: number, zhanli: number) => {
  // The race is derived from the vocation: 6 gives 4, and 4 gives 2.
  const race = vocation - 2;
  const { touxiangId, equipList } = sampleLook(race, vocation);
  const playerMsg = { id: name, name, lv, vocation, zhanli, race, touxiangId };
  // The cast hides the field names from the type check, so a misspelt one isn't reported here.
  return create(ViewPlayerSchema, { playerMsg, equipList } as object);
};

samples.add(DialogName.GuildRoleDlgUI, () => {
  const playerInfo = [
    sampleCharacter('Elowen', 6, 48, 15_260),
    sampleCharacter('Merrow', 4, 47, 14_910),
    sampleCharacter('Sorrel', 5, 46, 14_380),
  ];
  const msg = { id: 'Merrow', playerInfo, longValue: [152_000, 98_000, 0] };
  return [
    { msg, isShowHurt: false },
    { msg, isShowHurt: true },
  ];
});
