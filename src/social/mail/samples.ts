import { MailType } from '../../core/constants/codes';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import type { Answers } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

type Letter = Answers[155];

const letter = (isHaveAttach: number, content: string, items: readonly string[]): Letter => ({
  mailType: MailType.personal,
  info: {
    id: `sample${isHaveAttach}`,
    status: 2,
    isHaveAttach,
    residueTime: 5 * HOUR,
    title: 'Welcome to Fernhollow',
    sender: 'Captain Hale',
    time: SvrTimeUtils.svrCurTime,
  },
  content,
  items: items.map((tempId) => ({ tempId, count: 3 })) as Letter['items'],
});

samples.add(DialogName.MailComDlg, () => [
  letter(0, 'Keep off the mill road after dark.<br/><br/>Hale', []),
  letter(1, 'If something growls, don’t growl back.<br/><br/>'.repeat(12), ['I0010001', 'I0010002', 'I0010004']),
]);
