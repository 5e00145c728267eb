export default {
  title: 'Añadir cuenta nueva',
  hint: 'Esta operación solicita la apertura de una cuenta nueva',
  disclaimerTitle: 'Aviso legal',
  disclaimerThanks1: 'Gracias por utilizar el servicio de Korvel para abrir con un solo toque otra cuenta a su nombre.',
  disclaimerThanks2: 'Antes de completar el proceso de apertura de la cuenta, nos gustaría aclarar lo siguiente:',
  disclaimer1: '1. Información de la cuenta:',
  disclaimer1Desc:
    'La cuenta nueva copia la configuración de la cuenta de trading elegida más abajo, incluidas la divisa base, la comisión y el IB (bróker introductor). Es posible que le solicitemos más información.',
  disclaimer2: '2. Declaración de riesgos:',
  disclaimer2Desc: 'Debe mantener en secreto la contraseña de su cuenta y asume el riesgo derivado de revelarla.',
  disclaimer3: '3. Declaración de activos:',
  disclaimer3Desc: 'Declara que la información facilitada sobre sus activos es veraz y exacta.',
  disclaimer4: '4. Declaración de no ser ciudadano ni contribuyente de EE. UU.:',
  disclaimer4Desc: 'Declara que no es ciudadano ni contribuyente de los Estados Unidos.',
  disclaimer5: '5. Declaración sobre el uso de datos personales:',
  disclaimer5Desc:
    'Acepta que Korvel comunique sus datos personales a las autoridades competentes para cumplir sus obligaciones de información.',
  tradeAccount: 'Cuenta de trading',
  platform: 'Plataforma',
  accountCurrency: 'Divisa',
  accountLeverage: 'Apalancamiento',
  confirm: 'Confirmar',
}
