import { CHANNEL_TAG } from '../../core/constants/codes';
import { VocationCommonImg } from '../../core/constants/vocations';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Pressable } from '../../engine/touch/pressable';
import { ItemCell } from '../../items/widgets/item-cell';
import { Row } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { chipName } from '../../ui/kit/word-chip';
import { personOf } from '../../ui/model/person-of';
import { uiServices } from '../../ui/services';
import { DataItemComponent } from '../../ui/widgets/data-item-layout';
import { worldServices } from '../../world/services';
import type { ChatLine } from './chat-line';
import { ChatText } from './chat-text';
import { nameMarkup } from './letters';
import { linkedItem } from './linked-item';
import { isOwn, parseChatData } from './markup';
import type { Saying } from './saying';
import { thingWords } from './thing-words';

const HEAD = 64;
/** From the edge to the bubble at the speaker's side, and at least at the other one. */
const BESIDE = HEAD + 14;
const FREE = 24;
/** The scroll bar runs along the heads on the right. */
const BAR = 6;
/** Before another speaker. */
const PAUSE = 8;
const CELL = 72;
const TAG = 25;

const sides = {
  other: { alignItems: 'flex-start', paddingLeft: BESIDE, paddingRight: FREE },
  self: { alignItems: 'flex-end', paddingLeft: FREE, paddingRight: BESIDE + BAR },
  news: { alignItems: 'center', paddingLeft: FREE, paddingRight: FREE },
} as const;

const skins = { other: 'speech', self: 'speechOwn', news: 'chip' } as const;
const speech = { paddingHorizontal: 14, paddingTop: 7, paddingBottom: 9 };
const news = { paddingHorizontal: 14, paddingTop: 8, paddingBottom: 8 };

/** What all rows of a list share. */
export interface ChatRows {
  /** Lines of several channels stand among each other. */
  isTagged: boolean;
}

/** What somebody says. It has few parts, all made at once: a fling fills a row anew every few frames. */
export class ChatItem_M extends DataItemComponent<Saying, ChatRows> {
  private side?: keyof typeof sides;
  private readonly above = make(Label, { look: 'chip', color: textColor.vellum.muted });
  private readonly head = make(Head, { name: 'head', size: HEAD, style: { position: 'absolute', top: 0 } });
  private readonly who = make(RichText, { look: 'chip' });
  /** His rank on the battleground; few have one. */
  private rank?: Image;
  private readonly caption = make(Row, { gap: 6, children: [this.head, this.who] });
  private readonly cell = make(ItemCell, { name: 'item', size: CELL, style: { flexShrink: 0 } });
  private readonly content = make(ChatText, { name: 'content', mostLinks: 2 });
  private readonly bubble = make(Row, {
    gap: 14,
    style: { maxWidth: '100%' },
    children: [this.cell, this.content],
  });

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', gap: 5 };
    this.above.style = { alignSelf: 'center', marginTop: 14 };
    this.head.node.addComponent(Pressable).onTap = () => this.openMenu();
  }

  view = () => [this.above, this.caption, this.bubble];

  override setData({ line, isMore, above }: Saying, shared = this.shared): void {
    const isOwnLine = isOwn(line);
    const speaks = !!line.senderId;
    this.stand(speaks ? (isOwnLine ? 'self' : 'other') : 'news');
    this.above.visible = !!above;
    this.above.text = above;
    const isFirst = speaks && !isMore;
    this.style = { paddingTop: isFirst ? PAUSE : 0 };
    this.caption.visible = isFirst;
    if (isFirst) this.introduce(line, shared?.isTagged ?? false);
    this.say(line);
  }

  /** The half of the row that it takes, with the colours that go with it. */
  private stand(side: keyof typeof sides): void {
    if (side === this.side) return;
    this.side = side;
    this.style = sides[side];
    this.head.style = side === 'self' ? { left: undefined, right: -BESIDE } : { left: -BESIDE, right: undefined };
    this.bubble.skin = skins[side];
    this.bubble.style = side === 'news' ? news : speech;
    this.content.look = side === 'news' ? 'small' : 'body';
    this.content.linkColor = side === 'self' ? textColor.ink.link : undefined;
    this.content.ground = side === 'self' ? 'ink' : 'vellum';
  }

  private introduce(line: ChatLine, isTagged: boolean): void {
    const { type, senderVoc, senderLv, senderName, senderTouxiang, senderRace, senderJunXian } = line;
    this.head.name = `head ${GameUtils.getRealName(senderName)}`;
    const speaker = { name: senderName, lv: senderLv, vocation: senderVoc };
    this.head.show(personOf({ ...speaker, touxiangId: senderTouxiang, race: senderRace }));
    const tag = isTagged
      ? `<img src='${chipName(type === CHANNEL_TAG.ALL ? CHANNEL_TAG.WORLD : (type ?? 0))}' height=${TAG}/> `
      : '';
    const vocation = VocationCommonImg[senderVoc];
    this.who.text =
      `${tag}${vocation ? `<img src='${vocation}' height=${TAG}/> ` : ''}${nameMarkup(senderName)} ` +
      `<color=${textColor.vellum.muted}>lv.${senderLv}</color>`;
    this.showRank(worldServices.rankPicture(senderJunXian, senderRace));
  }

  private showRank(picture: string): void {
    if (!picture && !this.rank) return;
    this.rank ??= make(Image, { fit: 'contain', style: { width: TAG, height: TAG } });
    if (!this.rank.node.parentNode) this.caption.children = this.rank;
    this.rank.visible = !!picture;
    if (picture) this.rank.src = DownLoadManager.getRemoteUrl(picture);
  }

  private say(line: ChatLine): void {
    const item = linkedItem(line);
    const words = parseChatData(line);
    this.content.isOfServer = !line.senderId;
    this.content.text = item ? [words.trim(), thingWords(item)].filter(Boolean).join('<br/>') : words;
    this.cell.visible = !!item;
    if (item) this.cell.init(item, { showCount: false });
    this.bubble.onTap = item && this.cell.showTip;
  }

  private openMenu(): void {
    const line = this.dataSource?.line;
    if (!line?.senderId || isOwn(line)) return;
    const { senderId: id, senderName: name, senderSvr: serverId, senderLv: lv, senderVoc: vocation } = line;
    const face = { race: line.senderRace, touxiangId: line.senderTouxiang };
    uiServices.openPlayerMenu({ id, name, serverId, lv, vocation, ...face }, { target: this.head.node });
  }
}
