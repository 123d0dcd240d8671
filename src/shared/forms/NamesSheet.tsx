import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Lang } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Names = { [Code in Lang]?: string | null };

/** What has a name in each language. A new one has an empty key. */
export type Named = Names & { key: string };

type Props = {
  /** Names the record, as its draft does. */
  of: string;
  /** One, or one with those that belong to it. */
  items: readonly Named[];
  title: string;
  lead?: string;
  /** On the button that hands them over. */
  button: string;
  /** Of the Turkish name. */
  placeholder?: string;
  /** Marked as needed. `onSave` refuses what lacks one, with a message. */
  needed?: readonly Lang[];
  /** What the other languages say as long as the user gives them no name of their own. */
  fill?: (turkish: string) => Names;
  /** Gets all items with their names. Undefined when nothing was sent, as in `save` of `useDraft`: the sheet stays open. */
  onSave: (items: (Named & Record<Lang, string>)[]) => Promise<object | null | undefined>;
  onClose: () => void;
  /** Further fields, of a new record. */
  children?: ReactNode;
};

const LANGUAGES: readonly (readonly [Lang, string])[] = [
  ['tr', 'Türkçe'],
  ['de', 'Deutsch'],
  ['en', 'English'],
];

const LONGEST = 100;

/** Names in the three languages of the app. What is typed stays until it was saved. */
export function NamesSheet(props: Props) {
  const { of, items, title, lead, button, placeholder, needed = [], fill, onSave, onClose, children } = props;
  const stored = items.flatMap(item => LANGUAGES.map(([lang]) => [`${lang} ${item.key}`, item[lang] ?? ''] as const));
  const { values, edit, save, leave } = useDraft<Record<string, string>>(`names ${of}`, Object.fromEntries(stored));

  function nameOf({ key }: Named, lang: Lang): string {
    const own = values[`${lang} ${key}`] ?? '';
    return own.trim() || lang === 'tr' ? own : (fill?.(values[`tr ${key}`] ?? '')[lang] ?? own);
  }

  async function send() {
    const named = items.map(item => {
      const [tr = '', de = '', en = ''] = LANGUAGES.map(([lang]) => nameOf(item, lang).trim());
      return { ...item, tr, de, en };
    });
    if ((await save(() => onSave(named))) !== undefined) onClose();
  }

  return (
    <Sheet
      visible
      title={title}
      onClose={() => leave(onClose)}
      actions={[{ label: button, primary: true, onPress: send }]}
    >
      {!!lead && <TrText style={WT.note}>{lead}</TrText>}
      {items.map((item, place) => (
        <View key={item.key} style={[styles.names, place > 0 && styles.rule]}>
          {LANGUAGES.map(([lang, language]) => (
            <TextField
              key={lang}
              label={needed.includes(lang) ? `${language} *` : language}
              placeholder={lang === 'tr' ? placeholder : undefined}
              maxLength={LONGEST}
              value={nameOf(item, lang)}
              onChangeText={text => edit({ [`${lang} ${item.key}`]: text })}
            />
          ))}
        </View>
      ))}
      {children}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  names: { gap: 12 },
  rule: { paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
