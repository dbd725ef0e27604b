import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { ArenaPkManager } from '../fights/arena-pk-manager';
import { entrantsOf, teamsOf } from '../fights/entrants';
import { type FightKind, fightKinds } from '../fights/fight-kinds';
import { type Arena, arenas } from './arenas';

const [local, cross] = arenas;
const manager = () => ArenaPkManager.getInstance();

const addKind = ({ type, state }: Arena, messages: Pick<FightKind, 'asks' | 'dialogs'>): void =>
  fightKinds.add(type, { ...messages, replay: () => state().huifangId, isQuick: () => state().challengeStatus });

addKind(local, {
  asks: { log: MsgId.C2S_637, result: MsgId.C2S_638 },
  dialogs: { countDown: DialogName.CountDownDlg, ring: DialogName.ArenaBattleView },
});
addKind(cross, {
  asks: { log: MsgId.C2S_967, result: MsgId.C2S_968 },
  dialogs: { countDown: DialogName.CountDown3V3Dlg, ring: DialogName.ArenaThreeBattleView },
});

messages.add(MsgId.S2C_635, 'ArenaPkManager', (sides) => manager().begin(local.type, entrantsOf(sides)));
messages.add(MsgId.S2C_965, 'ArenaPkManager', (sides) => manager().begin(cross.type, teamsOf(sides)));
for (const id of [MsgId.S2C_637, MsgId.S2C_967] as const)
  messages.add(id, 'ArenaPkManager', (log) => manager().initCombatLit(log));
