import type { SelectProps } from './types/select';

/** The browser's own choice lies over the content, unseen. */
export function Select<Value extends string>(props: SelectProps<Value>) {
  const { label, items, value, onChange, onOpenChange, isDark, children } = props;
  return (
    <div style={{ position: 'relative', display: 'flex' }}>
      {children}
      <select
        aria-label={label}
        value={value}
        onChange={({ target }) => {
          onChange(target.value as Value);
          onOpenChange(false);
        }}
        onClick={() => onOpenChange(true)}
        onBlur={() => onOpenChange(false)}
        style={{
          position: 'absolute',
          inset: -10,
          opacity: 0,
          cursor: 'pointer',
          colorScheme: isDark ? 'dark' : 'light',
        }}
      >
        {items.map((item) => (
          <option key={item.value} value={item.value}>
            {item.label}
          </option>
        ))}
      </select>
    </div>
  );
}
