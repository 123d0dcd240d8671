import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Sheet } from '@/kit/Sheet';
import { SideScroll } from '@/kit/SideScroll';
import { W, WT } from '@/kit/tables';
import { loadWorkUnit } from '@/steel/pieces';
import { workKey } from '@/steel/progress';
import { Err } from '@/ui/Err';
import { TrText } from '@/ui/TrText';
import { unitTitle } from '../words';
import { StepFields } from './StepFields';
import { listsOf, piecesOf } from './typed';
import { type EntryProps, useEntry } from './useEntry';

/** How far a part is, entered for the whole of it or for its pieces. */
export function EditSheet({ onClose, onPart, ...props }: EntryProps & { onClose: () => void }) {
  const { unit, pid } = props;
  const n = piecesOf(unit);
  const key = workKey(unit);
  const detail = useData(async () => (n ? loadWorkUnit(pid, key) : null), [pid, unit]);
  const lists = useMemo(() => detail.data && listsOf(detail.data), [detail.data]);
  const form = useEntry(props, lists ?? undefined);
  const [chosen, setPiece] = useState(0);
  const piece = lists ? chosen : 0;
  const { whole, pieces, leave } = form;
  const count = (piece ? pieces : whole).n;

  async function save() {
    await form.send(!piece);
    // What was typed in the other way isn't saved yet.
    if (piece ? whole.n : pieces.n) setPiece(piece ? 0 : pieces.first);
    else onClose();
  }

  const nameOf = (each: number) => `${unit.label}-${each}`;
  return (
    <Sheet
      visible
      title={unitTitle(unit)}
      sub={t('İlerleme gir · {d}', { d: fmtD(form.date) })}
      onClose={() => leave(onClose)}
      actions={[
        { label: t('Parça sayfası'), onPress: () => leave(onPart) },
        ...(piece ? [] : [{ label: t('Satırı tamamla'), onPress: form.complete }]),
        { label: count ? t('Kaydet ({n})', { n: count }) : t('Kaydet'), primary: true, onPress: save },
      ]}
    >
      {n > 0 && (
        <>
          <TrText style={WT.note}>{t('{n} adet · adet adet girmek için bir adet seçin', { n })}</TrText>
          {lists ? (
            <SideScroll ground={W.pan} contentStyle={styles.pieces}>
              {Array.from({ length: n + 1 }, (_, each) => (
                <Button
                  key={each}
                  title={each ? nameOf(each) : t('Bütün parça')}
                  kind={each === piece ? 'chosen' : undefined}
                  onPress={() => setPiece(each)}
                />
              ))}
            </SideScroll>
          ) : detail.err ? (
            <Err text={detail.err} onRetry={detail.reload} />
          ) : (
            <TrText style={WT.note}>{t('Adetler yükleniyor…')}</TrText>
          )}
        </>
      )}
      {piece > 0 && (
        <TrText style={WT.text}>
          {t('{p} adetinin adımları — parçanın yüzdesi adetlerin ortalaması olur.', { p: nameOf(piece) })}
        </TrText>
      )}
      <StepFields form={form} piece={piece} />
    </Sheet>
  );
}

const styles = StyleSheet.create({ pieces: { gap: 6, paddingBottom: 4 } });
