import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { Column, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { TaskManager } from '../tasks/task-manager';
import type { Quest } from './quest';
import { QuestCard, showUnfolded } from './quest-card';

const ARROW_TURN_SECONDS = 0.16;

/** Available quests of one kind, which the player can fold under their heading. */
export class QuestGroup extends MyComponent {
  title = '';
  quests: readonly Quest[] = [];
  private openId = '';
  private readonly arrow = make(SkinPicture, { skin: 'arrow' });
  private readonly cards = make(Column, { gap: 10 });

  override view = () => {
    this.style = { flexDirection: 'column', gap: 10 };
    return [
      <Row gap={12} style={{ height: 60 }} onTap={() => this.setFolded(!this.isFolded)}>
        <Label look="heading" text={this.title} />
        <Label look="chip" color={textColor.vellum.muted} text={`${this.quests.length}`} />
        <Row style={{ marginLeft: 'auto', marginRight: 16 }}>{this.arrow}</Row>
      </Row>,
      this.cards,
    ];
  };

  override onLoad(): void {
    this.draw();
  }

  private get isFolded(): boolean {
    return TaskManager.getInstance().uiAcceptListFoldStatusMap.get(this.title) ?? false;
  }

  private setFolded(isFolded: boolean): void {
    TaskManager.getInstance().uiAcceptListFoldStatusMap.set(this.title, isFolded);
    this.draw();
  }

  private draw(): void {
    animate(this.arrow.node)
      .to(ARROW_TURN_SECONDS, { rotation: this.isFolded ? 0 : Math.PI / 2 })
      .start();
    const quests = this.isFolded ? [] : this.quests;
    this.cards.replaceChildren(
      quests.map((quest) => (
        <QuestCard quest={quest} isOpen={quest.id === this.openId} onFold={() => this.toggleQuest(quest.id)} />
      )),
    );
  }

  private toggleQuest(id: string): void {
    this.openId = id === this.openId ? '' : id;
    this.draw();
    showUnfolded(this.cards, this.openId);
  }
}
