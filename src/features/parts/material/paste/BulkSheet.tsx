import { useDeferredValue, useMemo, useState } from 'react';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { idsOfForm } from '@/steel/formIds';
import type { Position } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import type { Calculator } from '../calc';
import { analyse, type Pasted, titlesIn } from './analyse';
import { ColumnMap } from './ColumnMap';
import { Preview, PreviewSummary } from './Preview';
import { type PastedRow, previewOf } from './toPos';

type Props = {
  pid: number;
  calc: Calculator;
  /** `isAgain`: an earlier try may have stored some of them. */
  onApply: (positions: Position[], isAgain: boolean) => Promise<unknown>;
  onClose: () => void;
};

const EXAMPLE = ['Poz', 'Adet', 'Profil', 'Malzeme', 'Uzunluk', 'kg/adet'].join('\t');

type ForAll = { assembly: string; type_key: string };

const NOTHING = { text: '', forAll: null as ForAll | null };

const nameOf = ({ position: { pos_no, assembly } }: PastedRow) => `${pos_no} ${assembly}`;

/** Makes positions of a table from another program: it is pasted, then shown as it was understood. */
export function BulkSheet({ pid, calc, onApply, onClose }: Props) {
  const { types } = calc;
  const name = `pasted positions ${pid}`;
  const { values, edit, save, ...draft } = useDraft(name, NOTHING);
  const { text } = values;
  const [pasted, setPasted] = useState<Pasted | null>(null);
  const [forAll, setForAll] = useState(values.forAll ?? { assembly: '', type_key: types[0]?.[0] ?? '' });
  const [ids] = useState(() => idsOfForm(name, draft.isDirty));
  const close = () => draft.leave(onClose);

  // The fields answer at once, thousands of rows follow.
  const shown = useDeferredValue(pasted);
  const rows = useMemo(() => {
    const all = shown ? previewOf(shown) : [];
    const known = ids.known(all.map(nameOf));
    return all.map((row, i) =>
      row.skipped || !calc.has(known[i] ?? '') ? row : { ...row, skipped: 'stored' as const },
    );
  }, [shown, calc]);
  const assembly = forAll.assembly.trim();

  async function apply() {
    const all = pasted ? previewOf(pasted) : [];
    const names = all.map(nameOf);
    const isAgain = ids.known(names).some(Boolean);
    const made = ids.make(names);
    const positions = all.flatMap(({ skipped, position }, i) => {
      const id = made[i] ?? '';
      return skipped ? [] : { ...position, id, assembly: assembly || position.assembly, type_key: forAll.type_key };
    });
    if (!positions.length) throw new Error(t('Aktarılacak geçerli satır yok'));
    // Should they wait, it is still so.
    edit({ forAll });
    await save(async changes => {
      await onApply(positions, isAgain);
      return changes;
    });
  }

  if (!pasted) {
    return (
      <Sheet
        visible
        title={t('Toplu Poz Yapıştır')}
        onClose={close}
        actions={[
          { label: t('İptal'), onPress: close },
          { label: t('Devam'), primary: true, onPress: () => setPasted(analyse(text)) },
        ]}
      >
        <TrText style={WT.note}>
          {t(
            "Excel'den kopyalayıp aşağıya yapıştırın. Word/PDF'ten boşlukla hizalanmış tablo da çalışır. İlk satır başlıksa otomatik tanınır.",
          )}
        </TrText>
        <TextField
          multiline
          value={text}
          onChangeText={pasted => edit({ text: pasted })}
          placeholder={EXAMPLE}
          autoCorrect={false}
          autoCapitalize="none"
          inputStyle={{ minHeight: 200, fontFamily: 'monospace', fontSize: 12 }}
        />
      </Sheet>
    );
  }
  return (
    <Sheet
      visible
      title={t('Toplu Poz Yapıştır')}
      onClose={close}
      foot={<PreviewSummary rows={rows} />}
      actions={[
        { label: t('Geri'), onPress: () => setPasted(null) },
        { label: t('Aktar'), primary: true, onPress: apply },
      ]}
    >
      <TrText style={WT.note}>{t('Her sütunun ne olduğunu doğrulayın. "—" seçili sütunlar aktarılmaz.')}</TrText>
      <ColumnMap pasted={pasted} onChange={columns => setPasted({ ...pasted, columns })} />
      <Check
        label={t('İlk satır başlık')}
        value={pasted.titles >= 0}
        onChange={has => setPasted({ ...pasted, titles: has ? titlesIn(pasted.rows) : -1 })}
      />
      <Row>
        <TextField
          label={t('Montaj (grup)')}
          placeholder={t('tümüne uygula')}
          maxLength={80}
          value={forAll.assembly}
          onChangeText={assembly => setForAll({ ...forAll, assembly })}
          style={half}
        />
        <Select
          label={t('Tür')}
          value={forAll.type_key}
          options={types}
          onChange={type_key => setForAll({ ...forAll, type_key })}
          style={half}
        />
      </Row>
      <Preview rows={rows} assembly={assembly} />
    </Sheet>
  );
}
