/*
 * Connects the two arenas with the shared fight code, as soon as it is imported. Each arena
 * registers its requests and dialogs as a kind of fight; server messages are then handed to the
 * manager, first the two sides, later the log.
 */
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { ArenaPkManager } from '../fights/arena-pk-manager';
import { singleEntrants, teamEntrants } from '../fights/entrants';
import { type FightKind, fightKinds } from '../fights/fight-kinds';
import { type Arena, arenas } from './arenas';

const [local, cross] = arenas;
/**
 * Fetched on each call, because singletons can be destroyed and created again.
 */
const manager = () => ArenaPkManager.getInstance();

/**
 * Replay and speed are functions, so they follow the arena's state at the time of asking, not of
 * registering.
 */
const addArenaFights = ({ type, state }: Arena, messages: Pick<FightKind, 'asks' | 'dialogs'>): void =>
  fightKinds.add(type, { ...messages, replay: () => state().huifangId, isQuick: () => state().challengeStatus });

addArenaFights(local, {
  asks: { log: MsgId.C2S_637, result: MsgId.C2S_638 },
  dialogs: { countDown: DialogName.CountDownDlg, ring: DialogName.ArenaBattleView },
});
addArenaFights(cross, {
  asks: { log: MsgId.C2S_967, result: MsgId.C2S_968 },
  dialogs: { countDown: DialogName.CountDown3V3Dlg, ring: DialogName.ArenaThreeBattleView },
});

messages.add(MsgId.S2C_635, 'ArenaPkManager', (sides) => manager().showFight(local.type, singleEntrants(sides)));
messages.add(MsgId.S2C_965, 'ArenaPkManager', (sides) => manager().showFight(cross.type, teamEntrants(sides)));
for (const id of [MsgId.S2C_637, MsgId.S2C_967] as const)
  messages.add(id, 'ArenaPkManager', (log) => manager().initCombatLit(log));
