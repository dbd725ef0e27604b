import { addIcons } from '../ui/kit/icon-names';

const icons = addIcons({
  whisper: ['chat-bubble', 'mint'],
  unfriend: ['shaking-hands', 'ruby'],
  hearAgain: ['human-ear', 'vellum'],

  // What an account has gathered.
  outfits: ['cape', 'ruby'],
  heirlooms: ['gem-pendant', 'gold'],
  gearLooks: ['crested-helmet', 'vellum'],

  // In place of a list with nobody in it.
  nobodyBlocked: ['human-ear', 'flat'],
});

type Own = typeof icons;
declare module '../ui/kit/icon-names' {
  interface Icons extends Own {}
}
