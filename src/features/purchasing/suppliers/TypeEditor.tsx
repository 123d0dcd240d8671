import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import type { DraftFields } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import type { CostCategory, PurchaseType } from '../records';

export const NAMES = ['tr', 'de', 'en'] as const;

export const typeForm = (type?: PurchaseType) => ({
  tr: type?.tr ?? '',
  de: type?.de ?? '',
  en: type?.en ?? '',
  cost_cat: type?.cost_cat || 'material',
});

export type TypeForm = ReturnType<typeof typeForm>;

/** As it is stored: the server fills in the names that were left out. */
export function withAllNames(typed: TypeForm): TypeForm {
  const names = NAMES.map(name => typed[name].trim());
  const [first = ''] = names.filter(Boolean);
  const [tr, de, en] = names.map(name => name || first) as [string, string, string];
  return { ...typed, tr, de, en };
}

type Props = {
  /** Missing for a new one. */
  edited?: PurchaseType;
  draft: DraftFields<TypeForm>;
  categories: CostCategory[];
  isBusy: boolean;
  onCancel: () => void;
};

/** The names of a purchase type, and among which costs it counts. Comes into view for a type out of the list above. */
export function TypeEditor({ edited, draft, categories, isBusy, onCancel }: Props) {
  const view = useRevealed(!!edited);
  const { values, edit } = draft;
  const options = categories.flatMap(category =>
    category.code === 'labour' ? [] : [[category.code, category[lang()] || category.tr || category.code] as const],
  );
  return (
    <View ref={view} style={styles.editor}>
      <TrText style={WT.bodyB}>
        {edited ? wt('p5.buy.type_edit', { n: edited.name || edited.code }) : wt('p5.buy.type_new')}
      </TrText>
      {NAMES.map(name => (
        <DraftText
          key={name}
          label={wt(`p5.buy.type_${name}`)}
          placeholder={name === 'tr' ? wt('p5.buy.type_ph') : undefined}
          maxLength={80}
          editable={!isBusy}
          draft={draft}
          name={name}
        />
      ))}
      <Select
        label={wt('p5.buy.type_cc')}
        options={options}
        value={values.cost_cat}
        onChange={cost_cat => edit({ cost_cat })}
      />
      {newerNotes(draft)('cost_cat', code => options.find(([each]) => each === code)?.[1])}
      <TrText style={WT.cap}>{wt('p5.buy.type_lang_hint')}</TrText>
      {edited && <Button title={wt('common.cancel')} disabled={isBusy} onPress={onCancel} />}
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { gap: 10, paddingTop: 12, borderTopWidth: 2, borderTopColor: W.ln },
});
