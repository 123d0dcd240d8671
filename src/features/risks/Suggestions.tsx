import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Fold } from '@/kit/Fold';
import { Link } from '@/kit/Link';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { RiskRegister, RiskSuggestion } from './records';
import { categoryText } from './rules';
import { Score } from './Score';

const FIRST = 3;

type Props = {
  register: RiskRegister;
  onRefresh: () => Promise<unknown>;
  onAccept: (suggestion: RiskSuggestion) => void;
  onDismiss: (suggestion: RiskSuggestion) => Promise<unknown>;
};

/** Risks that show in the project's records: a single line, until somebody has time for them. */
export function Suggestions({ register: { suggestions, rows, can }, onRefresh, onAccept, onDismiss }: Props) {
  const [isOpen, setOpen] = useState(!rows.length);
  const [isWhole, setWhole] = useState(false);
  const n = suggestions.length;
  if (!n) return null;
  return (
    <Fold
      boxed
      title={wt('risk.sg_h', { n })}
      sub={wt('risk.sg_lead')}
      isOpen={isOpen}
      onToggle={() => setOpen(!isOpen)}
    >
      {suggestions.slice(0, isWhole ? n : FIRST).map((suggestion, i) => {
        const { key, title, cat, score, link_label, link_href } = suggestion;
        return (
          <View key={key} style={[styles.item, i > 0 && styles.line]}>
            <Score score={score} />
            <View style={styles.texts}>
              <TrText style={WT.bodyB}>{title}</TrText>
              <TrText style={WT.note}>{categoryText(cat)}</TrText>
              {!!link_label && <Link onPress={() => openHref(link_href)}>{link_label}</Link>}
              {can && (
                <Row style={styles.deeds}>
                  <Button sm title={wt('risk.sg_accept')} onPress={() => onAccept(suggestion)} />
                  <Button sm kind="ghost" title={wt('risk.sg_dismiss')} onPress={() => onDismiss(suggestion)} />
                </Row>
              )}
            </View>
          </View>
        );
      })}
      <Row>
        {n > FIRST && (
          <Button
            sm
            kind="ghost"
            title={wt(isWhole ? 'risk.sg_less' : 'risk.sg_more', { n })}
            onPress={() => setWhole(!isWhole)}
          />
        )}
        <Button sm kind="ghost" title={wt('risk.sg_fresh')} onPress={onRefresh} />
      </Row>
    </Fold>
  );
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: 10, paddingVertical: 10 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  texts: { flex: 1, gap: 4 },
  deeds: { marginTop: 4 },
});
