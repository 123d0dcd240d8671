import { Fragment, useRef, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';

/** A text of ours, and the field with the same in the client's language: filled, that one is printed. */
type TextPair<Name extends string> = readonly [own: Name, client: Name];

type Question<Name extends string> = { old: TextPair<Name>[]; settle: (isSaving: boolean) => void };

/** Before a save: texts that were changed while the client would go on reading the old ones. */
export function useOldTexts<Name extends string>() {
  const [question, ask] = useState<Question<Name> | null>(null);
  const seen = useRef('');

  /** True once the user has corrected what the client reads, or left it as it is. */
  async function checkOld(pairs: readonly TextPair<Name>[], now: Record<Name, string>, before: Record<Name, string>) {
    const old = pairs.filter(
      ([own, client]) => now[client].trim() && now[client] === before[client] && now[own].trim() !== before[own].trim(),
    );
    const texts = old.map(([own]) => now[own]).join('\n');
    if (!old.length || texts === seen.current) return true;
    const isSaving = await new Promise<boolean>(settle => ask({ old, settle }));
    ask(null);
    if (isSaving) seen.current = texts;
    return isSaving;
  }

  return { question, checkOld };
}

type Props<Name extends string> = {
  question: Question<Name> | null;
  values: Record<Name, string>;
  edit: (change: Record<string, string>) => void;
  /** The client's language, by its name. */
  l: string;
};

export function OldTexts<Name extends string>({ question, values, edit, l }: Props<Name>) {
  if (!question) return null;
  const { old, settle } = question;
  return (
    <Sheet
      visible
      title={t('Müşteri eski metni okur')}
      onClose={() => settle(false)}
      actions={[{ label: wt('common.save'), primary: true, onPress: () => settle(true) }]}
    >
      {old.map(([own, client]) => (
        <Fragment key={client}>
          <Field label={t('Yeni metniniz')}>
            <NoteBox>{values[own]}</NoteBox>
          </Field>
          <TextField
            multiline
            label={t('Müşteri için metin ({l})', { l })}
            hint={t('Düzeltin ya da olduğu gibi bırakın')}
            maxLength={8000}
            value={values[client]}
            onChangeText={text => edit({ [client]: text })}
          />
        </Fragment>
      ))}
    </Sheet>
  );
}
