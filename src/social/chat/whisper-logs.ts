import { CHANNEL_TAG } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { Body } from '../../net/bodies';
import { type Answers, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import type { Acquaintance } from '../friends/acquaintance';
import { SocialManager } from '../friends/social-manager';
import { isSameLine } from './chat-history';
import type { ChatLine } from './chat-line';

/**
 * Loads the earlier whispers of a friend before his first new one is shown. Until they arrive, new ones are held back.
 */
export class WhisperLogs {
  /** Ids of the friends whose earlier whispers have been loaded. */
  private readonly recentContactsIds = new Set<string>();
  private readonly heldBack = new Map<string, ChatLine[]>();

  /** `show` gets the earlier whispers, none if loading has failed, and the ones that were held back. */
  constructor(private readonly show: (log: readonly ChatLine[], held: readonly ChatLine[]) => void) {}

  has(line: ChatLine): boolean {
    return !!this.heldBack.get(line.senderId)?.some((known) => isSameLine(known, line));
  }

  removeLinesFrom(senderId: string): void {
    this.heldBack.delete(senderId);
  }

  /** Holds back a whisper if earlier ones have to be loaded first, and returns whether it does. */
  holdBack(line: ChatLine): boolean {
    const { senderId } = line;
    if (this.recentContactsIds.has(senderId) || !SocialManager.getInstance().getFriendById(senderId)) return false;
    const others = this.heldBack.get(senderId);
    this.heldBack.set(senderId, [...(others ?? []), line]);
    if (!others) this.requestLog(senderId);
    return true;
  }

  private requestLog(str: string): void {
    const take = (log: Answers[379] | undefined, code: number) => this.showLog(str, code === 0 ? log : undefined);
    NetClient.sendMsgCallBack(MsgId.C2S_379, { str }, Object.assign(take, { onLost: () => this.showLog(str) }));
  }

  /** Shows the loaded whispers. If loading has failed, the next whisper requests them again. */
  private showLog(friendId: string, log?: Answers[379]): void {
    const held = this.heldBack.get(friendId) ?? [];
    this.heldBack.delete(friendId);
    const friend = log && SocialManager.getInstance().getFriendById(friendId);
    if (friend) this.recentContactsIds.add(friendId);
    this.show(friend ? linesOf(friend, log.list) : [], held);
  }
}

/** Converts the whispers with a friend to chat lines, the oldest first. */
const linesOf = (friend: Acquaintance, whispers: Body<'HaoYouLiaoTianLog'>['list']): ChatLine[] =>
  whispers.map((whisper) => lineOf(friend, whisper)).sort((a, b) => a.time - b.time);

function lineOf(friend: Acquaintance, { id, msg, time, status }: Body<'Whisper'>): ChatLine {
  const { playerData } = GlobalData;
  const self = {
    id: playerData.id,
    name: playerData.origanlName,
    serverId: playerData.serverId,
    lv: playerData.level,
    vocation: playerData.vocation,
    race: playerData.race,
    touxiangId: playerData.getNetString(NET_ATT.net_touxiangId),
    junXianId: playerData.getNetString(NET_ATT.net_junxian_id),
  };
  const [sender, target] = id === self.id ? [self, friend] : [friend, self];
  return {
    type: CHANNEL_TAG.PRIVATE,
    msg,
    time,
    status,
    senderId: id,
    senderName: sender.name,
    senderSvr: sender.serverId,
    senderVoc: sender.vocation,
    senderLv: sender.lv,
    senderSex: 0,
    senderTouxiang: sender.touxiangId,
    senderJunXian: sender.junXianId,
    senderRace: sender.race,
    senderPid: '',
    pfLv: 0,
    targetId: target.id,
    targetName: target.name,
    voiceUrl: '',
    voiceTime: 0,
    voicePar: [],
  };
}
