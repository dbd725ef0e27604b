import { EventType } from '../../core/events/event-type';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { unlockHint } from '../../ui/dialogs/features';
import { Column, Row } from '../../ui/kit/box';
import { Sheet } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { addScrollMarks, SCROLL_PADDING } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { getNpcFunctions, type NpcFunction } from '../tasks/npc-talk';
import type { TalkerRow } from '../tasks/task-tables';
import { runNpcFunction } from './npc-functions';
import { makeNpcPortrait, npcPortraitUrl } from './npc-portrait';

/** Maximum height of the answers in pixels, so that the NPC and the close button stay visible. */
const MAX_LIST_HEIGHT = 550;

/** Parameters that all dialogs with an NPC share. */
export interface TalkParams {
  cfg?: TalkerRow;
}

/** Base class of dialogs in which an NPC speaks, and the player answers with a tap. */
export abstract class TalkSheet<Params extends TalkParams> extends BaseDialog<Params> {
  override kind = 'sheet' as const;
  override closesOutside = true;
  protected cfg?: TalkerRow;
  private readonly head = makeNpcPortrait(144);
  private readonly txt_miaoshu = make(RichText, { name: 'txt_miaoshu', look: 'popup' });
  private readonly rows = make(Column, { name: 'listTask', gap: 10 });
  private readonly list = make(ScrollView, {
    style: { maxHeight: MAX_LIST_HEIGHT, marginHorizontal: -SCROLL_PADDING, marginVertical: -4 },
    contentStyle: { paddingHorizontal: SCROLL_PADDING, paddingVertical: 4 },
    children: this.rows,
  });
  private readonly sheet = make(Sheet, {
    portrait: this.head,
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 14 },
    children: [this.txt_miaoshu, this.list],
  });

  view = () => this.sheet;

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.list, 'page');
    // The NPC stays on the old map.
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.close());
  }

  /** Shows the NPC, or closes the dialog if there is none. */
  override refresh(params?: Params): void {
    if (!params?.cfg) {
      this.close();
      return;
    }
    this.cfg = params.cfg;
    this.sheet.title = params.cfg.name;
    this.head.src = npcPortraitUrl(params.cfg);
    this.list.scrollTo(0);
    this.draw(params);
  }

  protected abstract draw(params: Params): void;

  protected showTextAndAnswers(words: string, rows: Child): void {
    this.txt_miaoshu.visible = !!words;
    this.txt_miaoshu.text = words;
    this.rows.replaceChildren(rows);
  }

  /** Creates the answers that lead to what the NPC offers besides quests. */
  protected answersOf(list: readonly NpcFunction[] = this.cfg ? getNpcFunctions(this.cfg) : []): Child {
    return list.map((entry, i) => (
      <AnswerRow
        name={`fun${i + 1}`}
        text={entry.fun}
        lock={unlockHint(entry.funPar)}
        onTap={() => this.chooseFunction(entry.funPar)}
      />
    ));
  }

  /**
   * Runs what the player has chosen. If the feature is locked, a message says when it opens, and the dialog stays open.
   */
  private chooseFunction(funPar: NpcFunction['funPar']): void {
    const lock = unlockHint(funPar);
    if (lock) {
      MsgManager.showText(lock);
      return;
    }
    runNpcFunction(funPar);
    this.close();
  }
}

const AnswerRow = ({ text, lock, onTap }: { name: string; text: string; lock?: string; onTap: () => void }) => (
  <Row gap={18} style={{ height: 64, paddingHorizontal: 22 }} onTap={onTap}>
    <Icon icon="chat" size={36} />
    <RichText look="heavy" color={textColor.vellum.link} text={text} style={{ flexGrow: 1 }} />
    {lock ? <Label look="caption" color={textColor.vellum.hint} text={lock} /> : <SkinPicture skin="arrow" />}
  </Row>
);
