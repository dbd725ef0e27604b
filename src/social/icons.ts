import { addIcons } from '../ui/kit/icon-names';

const socialIcons = addIcons({
  whisper: ['chat-bubble', 'mint'],
  unfriend: ['shaking-hands', 'ruby'],
  hearAgain: ['human-ear', 'vellum'],

  // Icons for an account's collections.
  outfits: ['cape', 'ruby'],
  heirlooms: ['gem-pendant', 'gold'],
  gearLooks: ['crested-helmet', 'vellum'],

  // Icon for an empty block list.
  nobodyBlocked: ['human-ear', 'flat'],
});

type SocialIcons = typeof socialIcons;
declare module '../ui/kit/icon-names' {
  interface Icons extends SocialIcons {}
}
