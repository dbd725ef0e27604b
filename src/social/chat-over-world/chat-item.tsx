import { DownLoadManager } from '../../core/content/down-load-manager';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { getItemRichName } from '../../items/model/item-rows';
import { contentOf } from '../../items/widgets/item-cell';
import { Row } from '../../ui/kit/box';
import { ItemCell } from '../../ui/kit/item-cell';
import { RichText } from '../../ui/kit/rich-text';
import { worldServices } from '../../world/services';
import type { ChatLine } from '../chat/chat-line';
import { ChatText } from '../chat/chat-text';
import { linkedItem } from '../chat/linked-item';
import { parseChatData } from '../chat/markup';
import { LANE_HEIGHT } from './lanes';
import { whoSpeaks } from './who-speaks';

const CELL = 40;
const RANK = 28;
/** Words without a thing beside them are broken here. */
const WIDEST = 460;
/** Those beside a thing stay in one row, unless they would never end. */
const ONE_ROW = 1500;

/** A line that crosses the screen: only its links take touches. */
export class ChatItem extends Row {
  private readonly junxianIcon = make(Image, { fit: 'contain', style: { width: RANK, height: RANK } });
  private readonly roleName = make(RichText, { look: 'plate', ground: 'map', style: { flexShrink: 0 } });
  private readonly content = make(ChatText, { look: 'plate', ground: 'map', mostLinks: 1 });
  private readonly item = make(ItemCell, { size: CELL });

  constructor(node?: Node) {
    super(node);
    this.gap = 8;
    this.style = { minHeight: LANE_HEIGHT };
    this.append([this.junxianIcon, this.roleName, this.content, this.item]);
  }

  set line(line: ChatLine) {
    const { senderId, senderJunXian, senderRace } = line;
    const rank = senderId && worldServices.rankPicture(senderJunXian, senderRace);
    this.junxianIcon.visible = !!rank;
    this.junxianIcon.src = rank ? DownLoadManager.getRemoteUrl(rank) : '';
    this.roleName.visible = line.type !== undefined || !!senderId;
    this.roleName.text = whoSpeaks(line);
    this.say(line);
  }

  private say(line: ChatLine): void {
    const thing = linkedItem(line);
    const words = parseChatData(line);
    this.content.isOfServer = !line.senderId;
    this.content.maxWidth = thing ? ONE_ROW : WIDEST;
    this.content.text = thing ? `${words.trim()} ${getItemRichName(thing.tempId)}`.trim() : words;
    this.item.visible = !!thing;
    if (thing) this.item.content = contentOf(thing, { showCount: false });
  }
}
