/*
 * Supplies made-up summons, guild members and player looks, with which the two summons dialogs can
 * be shown without real answers from the server.
 */
import { create } from '@bufbuild/protobuf';
import { ViewPlayerSchema } from '../../../../proto/generated/index';
import { VOCATION } from '../../../core/constants/codes';
import { GlobalData } from '../../../core/record/global-data';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { HOUR } from '../../../core/time/time-display';
import { MsgId } from '../../../net/message-proto';
import { pretendAnswer, pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';
import type { Summons } from './summons';

/**
 * Each summons is an hour older than the one before, so the list starts with the latest, as
 * `openSummons` expects.
 */
const sampleSummons = (): Summons[] =>
  ['Aldith', 'Perrin', 'Merrow'].map((name, i) => ({
    caller: `s1.${name}`,
    mapId: i ? 'm1004' : 'm1003',
    x: 20,
    y: 20,
    time: SvrTimeUtils.svrCurTime - i * HOUR,
  }));

samples.add(DialogName.GuildZhaoJi, () => {
  const [summons] = sampleSummons();
  // The same id and name go into both answers below, because the dialog finds the caller's id by
  // name and then his look by id. If they differed, the figure would stay hidden.
  const [id, race, vocation] = ['sample caller', 3, VOCATION.WARRIOR];
  const { touxiangId, equipList } = sampleLook(race, vocation);
  const playerMsg = { id, name: summons!.caller, lv: 58, race, vocation, touxiangId };
  pretendAnswer(MsgId.C2S_240, { list: [{ id, name: summons!.caller }], top: [] } as never);
  pretendAnswer(MsgId.C2S_279, { playerInfo: [create(ViewPlayerSchema, { playerMsg, equipList } as object)] } as never);
  return [summons];
});
samples.add(DialogName.GuildGather, () => {
  // The list dialog gets its entries from the player's data, not from a parameter.
  pretendState(GlobalData.playerData, { family_zhaoji_msglist: sampleSummons() });
  return [undefined];
});
