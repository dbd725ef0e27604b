/*
 * Provides two example mails for the dialog that shows a single mail: a short one without items
 * and a long one with three kinds of items.
 */
import { MailType } from '../../core/constants/codes';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { HOUR } from '../../core/time/time-display';
import type { Answers } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';

type SampleMail = Answers[155];

/**
 * The id is built from `isHaveAttach`, giving 'sample0' and 'sample1'; two samples with the same
 * flag would share an id. Five hours left is less than a day, so both count as expiring soon.
 */
const sampleMail = (isHaveAttach: number, content: string, items: readonly string[]): SampleMail => ({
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
  items: items.map((tempId) => ({ tempId, count: 3 })) as SampleMail['items'],
});

/**
 * Paragraphs of the long letter, joined with blank lines between them.
 */
const advice = [
  'You have come to a quiet place. Help us to keep it one.',
  'If something growls, don’t growl back.',
  'Orla heals whoever asks, and scolds him while she does.',
  'Old Quillon knows the way to everywhere. Ask him for the short one.',
  'The kettle over the fire is for all of us. So are the dishes.',
  'Don’t feed the little tiger. It has had lunch.',
  'The gate closes at dusk, and opens for anybody who knocks.',
  'I have put something for the road into this letter. It won’t last, so don’t wait.',
  'Hale',
];

// Built inside a function, so the sent time is the server time at the moment the samples are
// requested.
samples.add(DialogName.MailComDlg, () => [
  sampleMail(0, 'Keep off the mill road after dark.<br/><br/>Hale', []),
  sampleMail(1, advice.join('<br/><br/>'), ['I0010001', 'I0010002', 'I0010004']),
]);
