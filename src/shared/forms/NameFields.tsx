import type { Lang } from '@/core/texts';
import { TextField } from '@/kit/TextField';

export type NamesLook = {
  /** Of the Turkish name. */
  placeholder?: string;
  /** Marked as needed. The form refuses what lacks one, with a message. */
  needed?: readonly Lang[];
};

type Props = NamesLook & {
  names: Record<Lang, string>;
  onChange: (language: Lang, name: string) => void;
};

const LANGUAGES: readonly (readonly [Lang, string])[] = [
  ['tr', 'Türkçe'],
  ['de', 'Deutsch'],
  ['en', 'English'],
];

const LONGEST = 100;

/** What something is called in the three languages of the app. */
export const NameFields = ({ names, placeholder, needed = [], onChange }: Props) =>
  LANGUAGES.map(([lang, language]) => (
    <TextField
      key={lang}
      label={needed.includes(lang) ? `${language} *` : language}
      placeholder={lang === 'tr' ? placeholder : undefined}
      maxLength={LONGEST}
      value={names[lang]}
      onChangeText={name => onChange(lang, name)}
    />
  ));
