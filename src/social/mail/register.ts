/*
 * Connects mail to the shared registries as a side effect of being imported. Server messages flow
 * into `SocialManager`, and the red dot and the `mail` game state read the boxes back from there.
 * Both dialogs are registered as factories, so none is built before it is asked for.
 */
import { MailType } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { SingletonManager } from '../../core/start/singleton';
import { gameState } from '../../engine/game-state';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { SocialManager } from '../friends/social-manager';
import { isDone } from './mail-boxes';
import { MailComDlg } from './mail-com-dlg';
import { MailDlg } from './mail-dlg';
import './skins';

dialogs.add(DialogName.MailDlg, () => new MailDlg());
dialogs.add(DialogName.MailComDlg, () => new MailComDlg());

const manager = () => SocialManager.getInstance();
// Requests the mail again each day, as mail from the day before shows its date instead of the hour.
inquiries.add('mail', {
  shownIn: [DialogName.MailDlg],
  on: [EventType.DAY_UPDATE],
  // Boxes are requested one by one, with one call per mail type.
  ask: () => Object.values(MailType).forEach(SocialManager.reqAllMail),
});
messages.add(MsgId.S2C_151, 'mail', (box) => manager().replaceMails(box));
// An answer without `info` is ignored, as there is no mail to update.
messages.add(MsgId.S2C_155, 'mail', ({ mailType, info }) => info && manager().updateMailInfo(mailType, info.id, info));
messages.add(MsgId.S2C_156, 'mail', (news) => manager().addMails(news));

const mailboxTypes = Object.values(MailType);
/**
 * If no manager is found, each box counts as empty, so the dot and the game state still get a
 * result.
 */
const allMails = () => mailboxTypes.map((box) => SingletonManager.find(SocialManager)?.getMails(box) ?? []);
redDots.add('checkNewMailRed', {
  ids: [RedPointId.newMail],
  on: [EventType.MAIL_UPDATEVIEW],
  // One unfinished mail in one box lights the dot. Empty boxes don't, as `every` is true for an
  // empty list.
  check: () => allMails().some((mails) => !mails.every(isDone)),
});
featureDots.add('so_mail', [RedPointId.newMail]);

/** Number of mails in each box, and of those with items. */
gameState.set('mail', () =>
  allMails().map((mails) => ({ count: mails.length, full: mails.filter(({ isHaveAttach }) => isHaveAttach).length })),
);
