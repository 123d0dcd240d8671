import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { recordOf } from '@/core/keys';
import type { Lang } from '@/core/texts';
import { trimmed } from '@/core/trimmed';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { NameFields, type NamesLook } from './NameFields';

type Names = { [Code in Lang]?: string | null };

/** What has a name in each language. A new one has an empty key. */
export type Named = Names & { key: string };

type Props = NamesLook & {
  /** Names the record, as its draft does. */
  of: string;
  /** One, or one with those that belong to it. */
  items: readonly Named[];
  title: string;
  lead?: string;
  /** On the button that hands them over. */
  button: string;
  /** What the other languages say as long as the user gives them no name of their own. */
  fill?: (turkish: string) => Names;
  /** Gets all items with their names. Undefined when nothing was sent, as in `save` of `useDraft`: the sheet stays open. */
  onSave: (items: (Named & Record<Lang, string>)[]) => Promise<object | null | undefined>;
  onClose: () => void;
  /** Further fields, of a new record. */
  children?: ReactNode;
};

const LANGUAGES = ['tr', 'de', 'en'] as const;

/** Names in the three languages of the app. What is typed stays until it was saved. */
export function NamesSheet(props: Props) {
  const { of, items, title, lead, button, placeholder, needed, fill, onSave, onClose, children } = props;
  const stored = items.flatMap(item => LANGUAGES.map(lang => [`${lang} ${item.key}`, item[lang] ?? ''] as const));
  const { values, edit, save, leave } = useDraft<Record<string, string>>(`names ${of}`, Object.fromEntries(stored));

  const namesOf = ({ key }: Named) =>
    recordOf(LANGUAGES, lang => {
      const own = values[`${lang} ${key}`] ?? '';
      return own.trim() || lang === 'tr' ? own : (fill?.(values[`tr ${key}`] ?? '')[lang] ?? own);
    });

  async function send() {
    const named = items.map(item => ({ ...item, ...trimmed(namesOf(item)) }));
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
          <NameFields
            names={namesOf(item)}
            placeholder={placeholder}
            needed={needed}
            onChange={(lang, name) => edit({ [`${lang} ${item.key}`]: name })}
          />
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
