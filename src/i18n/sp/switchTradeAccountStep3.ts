export default {
  approved: 'Su solicitud ha sido aceptada.',
  hint: 'La solicitud se revisará y aprobará en un plazo de 1-2 días hábiles.',
}
