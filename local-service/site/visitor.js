// What the site tells its pages of their visitor.
const { memberId, role } = document.querySelector("main").dataset;
window.zembra_signed_in = memberId !== "";
window.ads_userid = memberId || undefined;
window.vbdweb_role = role;
