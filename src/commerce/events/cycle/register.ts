import { EventType } from '../../../core/events/event-type';
import { startup } from '../../../core/start/main-manager';
import { SingletonManager } from '../../../core/start/singleton';
import { gameState } from '../../../engine/game-state';
import { inquiries } from '../../../net/inquiries';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { NetClient } from '../../../net/net-client';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { functionDots } from '../../../ui/dialogs/functions';
import { redDots } from '../../../ui/red-dots/red-dots';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { XunHuanDlg } from './xun-huan-dlg';
import { SYSTEM, XunHuanManager } from './xun-huan-manager';

const NAME = 'XunHuanManager';
const manager = () => XunHuanManager.getInstance();

startup.add(NAME, { on: 'INIT_MANAGER', step: 19, start: manager });
inquiries.add(NAME, {
  shownIn: [DialogName.XunHuanDlg],
  gate: SYSTEM,
  on: [EventType.DAY_UPDATE],
  until: () => manager().endTime,
  ask: () => NetClient.sendMsg(MsgId.C2S_652),
});
dialogs.add(DialogName.XunHuanDlg, () => new XunHuanDlg());

messages.add(MsgId.S2C_652, NAME, (info) => manager().hear(info));
for (const id of [MsgId.S2C_653, MsgId.S2C_654, MsgId.S2C_657, MsgId.S2C_658] as const)
  messages.add(id, NAME, (task) => manager().hearTask(task));
for (const id of [MsgId.S2C_655, MsgId.S2C_656, MsgId.S2C_659] as const)
  messages.add(id, NAME, (count) => manager().hearCount(count));
messages.add(MsgId.S2C_660, NAME, (news) => manager().hearFree(news));

const { lzbuji, lztehui, lzmubiao1, lzmubiao2, lzleijixiaofei, lzleijizanzhu, lzlaodaixin } = RedPointId;
const { lzGuiNa, lzDiaoYu, lzAllRed } = RedPointId;
const ids = [
  ...[lzbuji, lztehui, lzmubiao1, lzmubiao2, lzleijixiaofei, lzleijizanzhu, lzlaodaixin, lzGuiNa, lzDiaoYu],
] as const;
redDots.add('checkXunHuanRed', {
  ids,
  group: lzAllRed,
  gate: SYSTEM,
  on: [EventType.LZ_HUODONG_UPDATE],
  check: () => ids.map((id) => manager().checkRedPoint(id)),
});
functionDots.add(SYSTEM, [lzAllRed]);

gameState.set('cycle', () => {
  // Before the game begins there are no tables to start with.
  const known = SingletonManager.find(XunHuanManager);
  return (
    known && { game: known.game?.id, isPlaying: known.isPlaying, lit: ids.filter((id) => known.checkRedPoint(id)) }
  );
});
