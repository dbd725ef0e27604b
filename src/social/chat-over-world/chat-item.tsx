/*
 * Lays out one chat line as a row of rank badge, speaker, text and item. Assigning `line` fills
 * these four parts, which are built once with the row, so the same row can show different lines in
 * turn. That works because each assignment also sets whether the badge, the name and the item are
 * visible.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { getItemRichName } from '../../items/model/item-rows';
import { cellContentOf } from '../../items/widgets/item-cell';
import { Row } from '../../ui/kit/box';
import { ItemCell } from '../../ui/kit/item-cell';
import { RichText } from '../../ui/kit/rich-text';
import { worldServices } from '../../world/services';
import type { ChatLine } from '../chat/chat-line';
import { ChatText } from '../chat/chat-text';
import { linkedItem } from '../chat/linked-item';
import { parseChatData } from '../chat/markup';
import { LANE_HEIGHT } from './lanes';
import { speakerMarkup } from './speaker-markup';

const CELL_SIZE = 40;
const RANK_BADGE_SIZE = 28;
/** Width in pixels at which text without an item is wrapped. */
const MAX_TEXT_WIDTH = 460;
/** Width in pixels at which text beside an item is wrapped, which rarely happens. */
const MAX_ITEM_TEXT_WIDTH = 1500;

/** Chat line that crosses the screen. Only its links can be tapped. */
export class ChatItem extends Row {
  /** Badge of the speaker's military rank. */
  private readonly junxianIcon = make(Image, {
    fit: 'contain',
    style: { width: RANK_BADGE_SIZE, height: RANK_BADGE_SIZE },
  });
  private readonly roleName = make(RichText, { look: 'plate', ground: 'map', style: { flexShrink: 0 } });
  private readonly content = make(ChatText, { look: 'plate', ground: 'map', mostLinks: 1 });
  private readonly item = make(ItemCell, { size: CELL_SIZE });

  constructor(node?: Node) {
    super(node);
    this.gap = 8;
    this.style = { minHeight: LANE_HEIGHT };
    this.append([this.junxianIcon, this.roleName, this.content, this.item]);
  }

  set line(line: ChatLine) {
    const { senderId, senderJunXian, senderRace } = line;
    // Without a sender, `rank` takes the falsy `senderId`, so the badge is hidden and its picture
    // cleared.
    const rank = senderId && worldServices.rankPicture(senderJunXian, senderRace);
    this.junxianIcon.visible = !!rank;
    this.junxianIcon.src = rank ? DownLoadManager.getRemoteUrl(rank) : '';
    // A line with a channel but no sender still needs this part, since its markup then holds the
    // channel's mark alone.
    this.roleName.visible = line.type !== undefined || !!senderId;
    this.roleName.text = speakerMarkup(line);
    this.showText(line);
  }

  private showText(line: ChatLine): void {
    const thing = linkedItem(line);
    const words = parseChatData(line);
    this.content.isOfServer = !line.senderId;
    this.content.maxWidth = thing ? MAX_ITEM_TEXT_WIDTH : MAX_TEXT_WIDTH;
    // The item's name follows the words. The outer trim covers a message without words, where '
    // Sword' becomes 'Sword'.
    this.content.text = thing ? `${words.trim()} ${getItemRichName(thing.tempId)}`.trim() : words;
    this.item.visible = !!thing;
    // Without an item the cell keeps its former content, which stays hidden.
    if (thing) this.item.content = cellContentOf(thing, { showCount: false });
  }
}
